/*
 * Sets the three corporate stories from the bits of jobType. A set bit enables its story and a
 * clear bit disables it, so with only Syndicate set, security and transport are switched off.
 */
#include "logic/actions/A_SetupJobs.h"

#include "logic/LogicFields.h"
#include "quests/CorporateStory.h"

namespace game {

LOGIC_KIND(A_SetupJobs)

void A_SetupJobs::LogicAction_Execute() {
  jobType& DeltaSecurity ? CorporateStory::EnableSecurity() : CorporateStory::DisableSecurity();
  jobType& Syndicate ? CorporateStory::EnableSyndicate() : CorporateStory::DisableSyndicate();
  jobType& TransCorp ? CorporateStory::EnableTransport() : CorporateStory::DisableTransport();
}

std::string A_SetupJobs::Save() const {
  return FieldText(jobType);
}
void A_SetupJobs::Load(std::string_view save) {
  ReadField(save, jobType);
}

}  // namespace game
