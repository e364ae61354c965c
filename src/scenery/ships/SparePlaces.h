// Finds places for more turrets than a model's recipe names: the middles of its largest painted faces, where a turret
// has room and a free view.
#pragma once

#include "scene/SceneObject.h"

namespace game {

enum class SpareFaces { top, topAndBottom, all };

// Gives the piece an inactive StationSlot for each place; Armament switches on those that it needs.
void AddSparePlaces(engine::SceneObject& piece, SpareFaces faces);

}  // namespace game
