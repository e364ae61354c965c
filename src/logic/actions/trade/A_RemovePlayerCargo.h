// Takes wares from the holds of the ships that are with the player.
#pragma once

#include "economy/trade/eWare.h"
#include "logic/files/SavedEnum.h"
#include "logic/runtime/LogicAction.h"
#include "logic/runtime/LogicEditorFacets.h"

namespace game {

class A_RemovePlayerCargo : public LogicAction, public ILogicNodeSerializable, public ILogicNodeDisplayName {
  LOGIC_ACTION(A_RemovePlayerCargo, LogicAction)

 public:
  SavedEnum<eWare> ware = eWare::num;
  int count = 0;

  void LogicAction_Execute() override;

  std::string Save() const override;
  void Load(std::string_view save) override;
  std::vector<std::string> GetDisplayName() const override;
};

}  // namespace game
