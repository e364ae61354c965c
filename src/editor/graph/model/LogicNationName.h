// A nation among the things that authors can pick. It stands on no node and never runs.
#pragma once

#include "logic/actions/world/A_Set_Nation_Name.h"

namespace game {

class LogicNationName : public A_Set_Nation_Name {
  LOGIC_ACTION(LogicNationName, A_Set_Nation_Name)

 public:
  void LogicAction_Execute() override;
  void LogicAction_CheckData() const override;
};

}  // namespace game
