// Says which of the three corporations' storylines run.
#pragma once

#include "logic/runtime/LogicAction.h"

namespace game {

class A_SetupJobs : public LogicAction, public ILogicNodeSerializable {
  LOGIC_ACTION(A_SetupJobs, LogicAction)

 public:
  enum JobType { DeltaSecurity = 1, Syndicate = 2, TransCorp = 4 };
  int jobType = 0;  // a sum of them

  void LogicAction_Execute() override;

  std::string Save() const override;
  void Load(std::string_view save) override;
};

}  // namespace game
