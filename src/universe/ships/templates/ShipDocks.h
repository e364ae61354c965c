// The parts of templates that ships fly into: hangars, and the passage of the gate.
#pragma once

#include "universe/ships/templates/ShipPlan.h"

namespace game {

engine::SceneObject& AddDock(engine::SceneObject& top, const CatalogueEntry::Dock& dock);
// Ten phases of its construction, each with one more segment round the passage.
void BuildGate(engine::SceneObject& top, engine::SceneObject* dock);

}  // namespace game
