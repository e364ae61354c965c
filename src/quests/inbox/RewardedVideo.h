// Credits for watching a video, as a letter in the inbox offers them.
#pragma once

#include "online/adverts/AdsManager.h"
#include "scene/SceneObject.h"

namespace game {

class RewardedVideo : public engine::Behaviour {
  BEHAVIOUR(RewardedVideo, Behaviour)

 public:
  static bool IsReady() { return AdsManager::CanShowRewardedVideo(eVideoRewardType::normal); }
  static int GetCredits() { return instance ? instance->currCredits : 0; }
  static void ShowAds();
  void CallbackOnFinishedVideoAdReward(bool completed, eVideoRewardType type, int param1, int param2);

  void OnCreate() override;

  static inline engine::Ref<RewardedVideo> instance;
  engine::Ref<engine::SceneObject> windowToShowAfterWideo;

 private:
  void InitCredits();

  int currCredits = 0;
};

}  // namespace game
