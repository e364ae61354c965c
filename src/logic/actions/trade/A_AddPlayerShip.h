// Gives the player a ship: parked at a friendly station, or flying along.
#pragma once

#include "logic/files/SavedEnum.h"
#include "logic/runtime/LogicAction.h"
#include "universe/ships/eShip.h"

namespace game {

class A_AddPlayerShip : public LogicAction, public ILogicNodeSerializable, public ILogicNodeIdentifying {
  LOGIC_ACTION(A_AddPlayerShip, LogicAction)

 public:
  SavedEnum<ePlayerShip> ship = ePlayerShip::P_interceptor_A;
  std::string toFleet;  // "": it joins the player

  void LogicAction_Execute() override;
  void LogicAction_CheckData() const override;

  std::string Save() const override;
  void Load(std::string_view save) override;
  std::string GetIdentifying() const override { return toFleet; }
  void SetIdentifying(const std::string& text) override { toFleet = text; }
};

// The items of the two groups of ships, which the editor shows differently.
class LogicActionAddPlayerShipNow : public A_AddPlayerShip {
  LOGIC_ACTION(LogicActionAddPlayerShipNow, A_AddPlayerShip)
};
class LogicActionAddPlayerShipFleet : public A_AddPlayerShip {
  LOGIC_ACTION(LogicActionAddPlayerShipFleet, A_AddPlayerShip)
};

}  // namespace game
