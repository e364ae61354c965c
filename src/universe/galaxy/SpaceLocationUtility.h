// Names of places as players read them, and the places that belong to one planet.
#pragma once

#include <span>
#include <string>
#include <string_view>

#include "state/player/Handles.h"

namespace game {

class SpaceLocationUtility {
 public:
  static std::string GetFullName(std::string_view systemId, std::string_view locId);
  static std::string GetName(const SpaceLocation& location, std::string_view systemId);
  static std::string GetName(const SpaceLocation& location);  // in the current star system
  static std::string GetLabel(const SpaceLocation& location);
  static SpaceLocationPtr GetPlanetOf(const StarSystem& ss, const SpaceLocation& loc);
  // Writes the indices of the planet's places, the last one first, and returns their number.
  static int GetPlanetLocations(const StarSystem& ss, const SpaceLocation& planetLoc, std::span<int> result);
};

}  // namespace game
