// Sets how far the construction of a jump gate is; at 100 percent it is open.
#pragma once

#include "logic/runtime/LogicAction.h"

namespace game {

class A_JumpgateSetProgress : public LogicAction, public ILogicNodeSerializable, public ILogicNodeIdentifying {
  LOGIC_ACTION(A_JumpgateSetProgress, LogicAction)

 public:
  std::string fleetID;
  int progress = 0;

  void LogicAction_Execute() override;

  std::string Save() const override;
  void Load(std::string_view save) override;
  std::string GetIdentifying() const override;
  void SetIdentifying(const std::string& text) override { fleetID = text; }
};

}  // namespace game
