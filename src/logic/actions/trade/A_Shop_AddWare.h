// Fills a station's stock of a ware, or empties it.
#pragma once

#include "economy/trade/eWare.h"
#include "logic/files/SavedEnum.h"
#include "logic/runtime/LogicAction.h"

namespace game {

class A_Shop_AddWare : public LogicAction, public ILogicNodeSerializable, public ILogicNodeIdentifying {
  LOGIC_ACTION(A_Shop_AddWare, LogicAction)

 public:
  std::string fleetID;  // comes from the group
  SavedEnum<eWare> ware = eWare::oxygen;
  int amount = 10;

  void LogicAction_Execute() override;

  std::string Save() const override;
  void Load(std::string_view save) override;
  std::string GetIdentifying() const override { return fleetID; }
  void SetIdentifying(const std::string& text) override { fleetID = text; }
};

}  // namespace game
