// The catalogue of projectiles, made from "balance/weapons".
#pragma once

#include "scene/SceneObject.h"

namespace game {

void BuildMissileCatalogue(engine::SceneObject& top);

}  // namespace game
