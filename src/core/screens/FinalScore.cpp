/*
 * OnStart clears a due end before it saves, so that the save cannot still hold it as due, and then
 * writes the score into its own object's text.
 */
#include "core/screens/FinalScore.h"

#include "core/services/Labelled.h"
#include "graphics/Text3D.h"
#include "logic/campaigns/Campaign.h"
#include "logic/runtime/LogicManager.h"
#include "state/player/Player.h"
#include "ui/common/Show.h"
#include "ui/services/Accent.h"

namespace game {

BEHAVIOUR_TABLE(FinalScore) {}

void FinalScore::OnStart() {
  if (LogicManager::IsEndDue()) {
    LogicManager::SetEndIsDue(false);
    Player::Save();
  }
  if (Campaign::HasLeaderboard())
    Write(Object().Get<Text3D>(), Labelled("tCampaignFinalScore", Accent(Player::GetScore())));
}

}  // namespace game
