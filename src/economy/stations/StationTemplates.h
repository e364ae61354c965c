// Furnishes the templates of station modules and of the three builders from "art/stations", and makes "Asteroid_Base",
// the rock on which ground stations stand where there is no terrain.
#pragma once

#include "scene/SceneObject.h"
#include "universe/ships/eShip.h"

namespace game {

class StationTemplates {
 public:
  static constexpr float kLevelRockRadius = 500;  // so far from its middle the rock's top is level, just below height 0

  // False, and nothing done, for a ship that is no such thing.
  static bool FurnishBuilder(engine::SceneObject& top, eShip ship);
  static bool FurnishModule(engine::SceneObject& top, eShip ship);
};

}  // namespace game
