// Creates a fleet where another one is.
#pragma once

#include "logic/actions/fleets/A_CreateFleet.h"

namespace game {

class LogicActionCreateFleetAtFleet : public A_CreateFleet {
  LOGIC_ACTION(LogicActionCreateFleetAtFleet, A_CreateFleet)

 public:
  LogicActionCreateFleetAtFleet() { createAtFleet = true; }
  void Load(std::string_view save) override;
};

}  // namespace game
