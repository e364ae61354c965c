// Strengthens a fleet.
#pragma once

#include "logic/runtime/LogicAction.h"
#include "universe/ships/eShip.h"

namespace game {

// Entry i of ships, count and models describes one kind of ship. Surplus ships or counts are
// ignored and a missing model counts as 0. Only fleetID identifies the action, so renaming leaves
// the lists alone.
class A_FleetAddShip : public LogicAction, public ILogicNodeSerializable, public ILogicNodeIdentifying {
  LOGIC_ACTION(A_FleetAddShip, LogicAction)

 public:
  std::string fleetID;
  std::vector<eShip> ships;  // side by side, as in A_CreateFleet
  std::vector<int> count;
  std::vector<int> models;

  void LogicAction_Execute() override;

  std::string Save() const override;
  void Load(std::string_view save) override;
  std::string GetIdentifying() const override { return fleetID; }
  void SetIdentifying(const std::string& text) override { fleetID = text; }
};

}  // namespace game
