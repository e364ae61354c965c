#include "scenery/behaviours/presenting/CampaignName.h"

#include "logic/campaigns/Campaign.h"
#include "logic/campaigns/CampaignLocalization.h"
#include "ui/services/UiMessage.h"

namespace game {

using engine::Routine;

BEHAVIOUR_TABLE(CampaignName) {}

Routine CampaignName::WriteName() {
  if (tm) tm->text.clear();
  co_await engine::NextFrame();
  if (!tm) co_return;
  tm->text = CampaignLocalization::GetName(Campaign::GetCurrentId());  // the data's own is in the launch's language
  tm->Object().Send(UiMessage::TextChanged);
}

}  // namespace game
