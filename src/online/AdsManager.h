// The advertising module as the rest of the game calls it. Its master switch is off, so no scene holds one, and every
// request is answered without an advert.
#pragma once

#include "base/Callback.h"
#include "scene/Behaviour.h"

namespace game {

class AdsManager : public engine::Behaviour {
  BEHAVIOUR(AdsManager, Behaviour)

 public:
  static void ShowFullScreenAd();
  static bool IsWaitingForAdsConsentEdit() { return false; }
  static void InitAdsConsentWindow(const engine::Callback<>& closeCallback);
  static void EditAdsConsentWindow(const engine::Callback<>& closeCallback);

  static inline engine::Ref<AdsManager> instance;
};

}  // namespace game
