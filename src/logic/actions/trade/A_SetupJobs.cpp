/*
 * Execution switches each storyline on or off by its bit in jobType, so a mask replaces the
 * earlier choice instead of adding to it.
 */
#include "logic/actions/trade/A_SetupJobs.h"

#include "logic/files/LogicFields.h"
#include "quests/story/CorporateStory.h"

namespace game {

LOGIC_KIND(A_SetupJobs)

void A_SetupJobs::LogicAction_Execute() {
  // With 5, DeltaSecurity (1) and TransCorp (4) are enabled and Syndicate (2) is disabled; 0
  // disables all three.
  const auto runs = [this](JobType corporation) { return (jobType & corporation) != 0; };
  runs(DeltaSecurity) ? CorporateStory::EnableSecurity() : CorporateStory::DisableSecurity();
  runs(Syndicate) ? CorporateStory::EnableSyndicate() : CorporateStory::DisableSyndicate();
  runs(TransCorp) ? CorporateStory::EnableTransport() : CorporateStory::DisableTransport();
}

std::string A_SetupJobs::Save() const {
  return FieldText(jobType);
}
void A_SetupJobs::Load(std::string_view save) {
  ReadField(save, jobType);
}

}  // namespace game
