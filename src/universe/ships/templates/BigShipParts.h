// The parts of the templates of capital ships, stations and their modules.
#pragma once

#include "universe/ships/templates/ShipPlan.h"

namespace game {

void AddBigShipParts(engine::SceneObject& top, const ShipPlan& plan);

}  // namespace game
