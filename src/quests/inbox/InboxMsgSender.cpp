/*
 * Fills the inbox once, when the component is created, by asking which offers apply at this
 * moment. Jobs and trade tips need a station that isn't the player's own, while the two
 * advertising letters depend on the adverts alone.
 */
#include "quests/inbox/InboxMsgSender.h"

#include "core/services/Trl.h"
#include "quests/inbox/InboxHelper.h"
#include "quests/inbox/RewardedVideo.h"
#include "quests/jobs/Quest.h"
#include "quests/jobs/QuestHelper.h"

namespace game {

BEHAVIOUR_TABLE(InboxMsgSender) {}

void InboxMsgSender::OnCreate() {
  const FleetPtr station = QuestHelper::GetDockedStation();
  if (station && !station->IsPlayerFleet() && QuestHelper::IsStation(*station)) {
    if (Quest::IsEnabled()) InboxHelper::AddJobs();
    InboxHelper::AddTradeInfo();
  }
  if (RewardedVideo::IsReady())
    InboxHelper::AddAdvertising(Trl::GetFormat("tWatchAddFor", std::to_string(RewardedVideo::GetCredits())));
  if (AdsManager::IsOfferWallAvailable()) InboxHelper::AddOfferWall(Trl::Get("tOfferWallInboxTitle"));
}

}  // namespace game
