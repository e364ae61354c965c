// The libraries from which big ships are built, as templates: one for each entry of "art/libraries". A big ship without
// an entry (an alien, the outpost) gets one with just a back and a front: its model, cut in two.
#pragma once

#include "scene/SceneObject.h"
#include "universe/ships/eShip.h"

namespace game {

class ShipLibraries {
 public:
  // Has the ship of this template built from its library. Its hangar, if it has one, must be there already.
  static void Furnish(engine::SceneObject& top, eShip ship);
};

}  // namespace game
