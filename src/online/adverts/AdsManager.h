// Stand-in: the advertising module as the rest of the game calls it. Its master switch is off, so no scene holds one,
// and every request is answered without an advert.
#pragma once

#include "base/Callback.h"
#include "base/EnumNames.h"
#include "scene/Behaviour.h"

namespace game {

NAMED_ENUM(eVideoRewardType, normal, doubleReward)

class AdsManager : public engine::Behaviour {
  BEHAVIOUR(AdsManager, Behaviour)

 public:
  static void ShowFullScreenAd();
  static bool IsFullScreenAdVisible() { return false; }
  static bool IsWaitingForAdsConsentEdit() { return false; }
  static void InitAdsConsentWindow(const engine::Callback<>& closeCallback);
  static void EditAdsConsentWindow(const engine::Callback<>& closeCallback);

  // Watched to its end or not, and what it was shown for.
  using VideoFinished = engine::Callback<bool, eVideoRewardType, int, int>;
  static bool CanShowRewardedVideo(eVideoRewardType) { return false; }
  static void ShowRewardedVideo(eVideoRewardType, int, int, const VideoFinished&) {}  // never calls back
  static bool IsOfferWallAvailable() { return false; }
  static void ShowOfferWall() {}

  static inline engine::Ref<AdsManager> instance;
};

}  // namespace game
