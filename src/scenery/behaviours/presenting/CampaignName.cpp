#include "scenery/behaviours/presenting/CampaignName.h"

#include "core/services/Trl.h"
#include "logic/campaigns/Campaign.h"
#include "ui/services/UiMessage.h"

namespace game {

using engine::Routine;

BEHAVIOUR_TABLE(CampaignName) {}

Routine CampaignName::WriteName() {
  if (tm) tm->text.clear();
  co_await engine::NextFrame();
  const CampaignDataPtr campaign = Campaign::GetCurrent();
  if (!tm || !campaign) co_return;
  tm->text = Trl::Get(campaign->name);
  tm->Object().Send(UiMessage::TextChanged);
}

}  // namespace game
