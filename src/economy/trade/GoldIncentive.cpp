/*
 * Answers a lack of credits with the offer of a rewarded video, or with a plain refusal when the
 * sum is too large or no video can be shown. The missing sum stays in the single instance from
 * Show until the video's callback pays it.
 */
#include "economy/trade/GoldIncentive.h"

#include "core/services/Trl.h"
#include "economy/trade/GoldManager.h"
#include "mission/dialogue/Dialogue.h"
#include "mission/dialogue/Question.h"
#include "quests/inbox/Inbox.h"

namespace game {
namespace {

constexpr int kLeast = 100, kMostForAVideo = 199;

}  // namespace

BEHAVIOUR_TABLE(GoldIncentive) {}

void GoldIncentive::Show(int amount) {
  if (!instance) instance = engine::SceneObject::Create("GoldIncentive").Add<GoldIncentive>();
  // Missing 40 is raised to 100, and 150 stays 150; both allow a video, while 250 is over the
  // limit of 199 and is refused.
  instance->missingGold = std::max(kLeast, amount);
  instance->ChooseOption();
}

void GoldIncentive::ChooseOption() {
  if (AdsManager::CanShowRewardedVideo(eVideoRewardType::normal) && missingGold <= kMostForAVideo) {
    engine::Routines::Start(*this, OfferVideo());
  } else {
    Dialogue::Refuse("tD_NotEnoughCredits");
  }
}

engine::Routine GoldIncentive::OfferVideo() {
  const bool agreed =
      co_await Question(Trl::Get("tD_NotEnoughCredits") + "\n\n" + Trl::Get("tD_ViewVideoToGetCredits"));
  if (agreed) PlayVideoReward();
}

bool GoldIncentive::PlayVideoReward() {
  // Asked again because the player may have taken a while to answer, and a video may no longer be
  // available.
  if (!AdsManager::CanShowRewardedVideo(eVideoRewardType::normal)) return false;
  Inbox::RemoveMessagesOfType(InboxMessage::eType::ads);
  AdsManager::ShowRewardedVideo(eVideoRewardType::normal, 0, 0,
                                {this, &GoldIncentive::CallbackOnFinishedVideoAdReward});
  return true;
}

void GoldIncentive::CallbackOnFinishedVideoAdReward(bool completed, eVideoRewardType, int, int) {
  // A video that was broken off pays nothing.
  if (!completed) return;
  GoldManager::Add(missingGold);
  Dialogue::Show(Trl::GetFormat("tD_ViewVideoRewardedCredits", std::to_string(missingGold)));
}

}  // namespace game
