// The parts of a ship's template that take hits: its hull and its shield.
#pragma once

#include "universe/ships/templates/ShipPlan.h"

namespace game {

class Hull;

// Small ships get their collider here; that of a big one follows the hull that is built for it.
void AddShipDefences(engine::SceneObject& top, const ShipPlan& plan);
Hull& AddHull(engine::SceneObject& object, const engine::Json& fields);
// Lays the ship's shield, if it has one, round a box of its own space.
void FitShield(engine::SceneObject& ship, const engine::Bounds& hull);

}  // namespace game
