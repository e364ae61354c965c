// Closes all paths of a fork as soon as one of them is taken.
#pragma once

#include "logic/runtime/LogicAction.h"

namespace game {

class A_SingleConditionPath : public LogicAction, public ILogicNodeSerializable {
  LOGIC_ACTION(A_SingleConditionPath, LogicAction)

 public:
  int ID = 0;  // the fork's number, which the compiler gives

  void LogicAction_Execute() override;

  std::string Save() const override;
  void Load(std::string_view save) override;
};

}  // namespace game
