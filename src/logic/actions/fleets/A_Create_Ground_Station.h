// Builds a station on the surface of a planet or moon.
#pragma once

#include "logic/actions/fleets/LogicStation.h"

namespace game {

class A_Create_Ground_Station : public LogicStation {
  LOGIC_ACTION(A_Create_Ground_Station, LogicStation)

 public:
  Type StationType() const override { return Type::Ground; }
};

}  // namespace game
