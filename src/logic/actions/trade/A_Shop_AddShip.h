// Puts ships on sale at a station, or takes them away.
#pragma once

#include "logic/files/SavedEnum.h"
#include "logic/runtime/LogicAction.h"
#include "universe/ships/eShip.h"

namespace game {

class A_Shop_AddShip : public LogicAction, public ILogicNodeSerializable, public ILogicNodeIdentifying {
  LOGIC_ACTION(A_Shop_AddShip, LogicAction)

 public:
  std::string fleetID;  // comes from the group
  SavedEnum<ePlayerShip> ship = ePlayerShip::P_interceptor_A;
  int amount = 1;

  void LogicAction_Execute() override;

  std::string Save() const override;
  void Load(std::string_view save) override;
  std::string GetIdentifying() const override { return fleetID; }
  void SetIdentifying(const std::string& text) override { fleetID = text; }
};

}  // namespace game
