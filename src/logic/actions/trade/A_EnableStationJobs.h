// Says which of the three job-giving nations offer jobs on the boards of stations.
#pragma once

#include "logic/actions/trade/A_SetupJobs.h"

namespace game {

class A_EnableStationJobs : public A_SetupJobs {
  LOGIC_ACTION(A_EnableStationJobs, A_SetupJobs)

 public:
  void LogicAction_Execute() override;
};

}  // namespace game
