// Sets how many parts were delivered to the building site of a jump gate.
#pragma once

#include "logic/runtime/LogicAction.h"

namespace game {

class A_JumpgateSetParts : public LogicAction, public ILogicNodeSerializable, public ILogicNodeIdentifying {
  LOGIC_ACTION(A_JumpgateSetParts, LogicAction)

 public:
  std::string fleetID;
  int parts = 0;

  void LogicAction_Execute() override;

  std::string Save() const override;
  void Load(std::string_view save) override;
  std::string GetIdentifying() const override;
  void SetIdentifying(const std::string& text) override { fleetID = text; }
};

}  // namespace game
