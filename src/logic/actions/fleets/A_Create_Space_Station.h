// Builds a station in space.
#pragma once

#include "logic/actions/fleets/LogicStation.h"

namespace game {

class A_Create_Space_Station : public LogicStation {
  LOGIC_ACTION(A_Create_Space_Station, LogicStation)

 public:
  Type StationType() const override { return Type::Space; }
};

}  // namespace game
