/*
 * Execution splits the inherited mask jobType into three flags of Quest: 5 sets trans and security
 * and clears syndicate.
 */
#include "logic/actions/trade/A_EnableStationJobs.h"

#include "quests/jobs/Quest.h"

namespace game {

LOGIC_KIND(A_EnableStationJobs)

void A_EnableStationJobs::LogicAction_Execute() {
  Quest::trans = jobType & TransCorp;
  Quest::security = jobType & DeltaSecurity;
  Quest::syndicate = jobType & Syndicate;
}

}  // namespace game
