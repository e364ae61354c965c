/*
 * Holds the sum offered for the next video and runs the way from the request, through the adverts
 * service, to the payment. The static functions reach the component through `instance`, which has
 * to be created before `ShowAds` can do anything.
 */
#include "quests/inbox/RewardedVideo.h"

#include "base/Random.h"
#include "core/services/Trl.h"
#include "economy/trade/GoldManager.h"
#include "mission/dialogue/Dialogue.h"
#include "quests/inbox/Inbox.h"
#include "ui/common/Show.h"

namespace game {

BEHAVIOUR_TABLE(RewardedVideo) {
  table.Fields<&RewardedVideo::windowToShowAfterWideo>();
}

void RewardedVideo::OnCreate() {
  instance = this;
  InitCredits();
}

void RewardedVideo::InitCredits() {
  // A draw of 3, for example, offers 80 + 30 = 110 credits.
  currCredits = 80 + 10 * engine::Random::Int(0, 7);
}

void RewardedVideo::ShowAds() {
  if (!instance) return;
  if (!IsReady()) return Show(instance->windowToShowAfterWideo, true);
  AdsManager::ShowRewardedVideo(eVideoRewardType::normal, 0, 0,
                                {instance.Get(), &RewardedVideo::CallbackOnFinishedVideoAdReward});
}

void RewardedVideo::CallbackOnFinishedVideoAdReward(bool completed, eVideoRewardType, int, int) {
  // The window comes back even when the video was broken off.
  Show(windowToShowAfterWideo, true);
  if (!completed) return;
  // Kept aside because `InitCredits` draws a new sum before the message is shown.
  const int granted = currCredits;
  GoldManager::Add(granted);
  Inbox::RemoveMessagesOfType(InboxMessage::eType::ads);
  InitCredits();
  Dialogue::Show(Trl::GetFormat("tD_ViewVideoRewardedCredits", std::to_string(granted)));
}

}  // namespace game
