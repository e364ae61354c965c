// Creates a fleet where another one is.
#pragma once

#include "logic/actions/fleets/A_CreateFleet.h"
#include "logic/runtime/LogicEditorFacets.h"

namespace game {

// Shares the save format of A_CreateFleet.
class LogicActionCreateFleetAtFleet : public A_CreateFleet, public ILogicNodeDisplayName {
  LOGIC_ACTION(LogicActionCreateFleetAtFleet, A_CreateFleet)

 public:
  // Covers actions that are newly made and never loaded; Load sets the flag again for the others.
  LogicActionCreateFleetAtFleet() { createAtFleet = true; }
  void Load(std::string_view save) override;
  std::vector<std::string> GetDisplayName() const override;
};

}  // namespace game
