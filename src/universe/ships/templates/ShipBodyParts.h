// The parts of a ship's template that make it fly.
#pragma once

#include "universe/ships/templates/ShipPlan.h"

namespace game {

void AddShipBody(engine::SceneObject& top, const ShipPlan& plan);

}  // namespace game
