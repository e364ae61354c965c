// Makes the templates of all ships, station modules and the gate from their values in "balance/ships" and their models:
// each one when it is first asked for.
#pragma once

#include <string>

#include "universe/ships/eShip.h"

namespace game {

class ShipTemplates {
 public:
  static constexpr const char* kCatalogue = "_PARAMETERS/ShipsManager";
  static std::string PathOf(eShip ship);
};

}  // namespace game
