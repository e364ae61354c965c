// The tabs and filters of the lists from which authors pick fleets, stations and gates.
#pragma once

#include <vector>

#include "logic/runtime/EntityKind.h"

namespace game {

class SpaceUnitKinds {
 public:
  static std::vector<EntityKind> DefaultSpaceUnits();   // all, fleets, space stations, ground stations
  static std::vector<EntityKind> SpaceWithJumpgates();  // the same, and gates

  static bool IsDockable(const ILogicIdentifiable& entity);
  static bool DefaultFilterStructures(const ILogicIdentifiable& entity);  // a station, an outpost or a depot
};

}  // namespace game
