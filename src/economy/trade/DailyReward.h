// A few credits for each calendar day on which the player shows up. Whether they are due is kept on the device, not in
// a campaign's save.
#pragma once

#include "base/DateTime.h"
#include "flight/hud/Tutorial.h"
#include "ui/common/Common.h"

namespace game {

class DailyReward : public Behaviour {
  BEHAVIOUR(DailyReward, Behaviour)

 public:
  static int GetInitialReward() { return initialReward; }
  static int GetRewardPerMission() { return rewardPerMission; }
  static void FinishedMission();  // a reward that waits grows
  static bool IsButtonVisible() { return instance && instance->buttonActive && instance->buttonActive->IsActive(); }
  static engine::DateTime DateNow();
  static void SaveCurrRewardDate();
  static void DevTestResetTimer();  // as if the last claim had been yesterday

  void UpdateReward();
  void OnClaimDailyReward();
  void OnCloseDailyRewardWindow();

  void OnCreate() override { instance = this; }
  void OnStart() override { UpdateReward(); }

  eTutorial requiredTutorial = eTutorial::endTutorial;
  Ref<SceneObject> buttonActive;  // shown while a reward is ready
  Ref<Text3D> textButtonValue;    // on its chip
  std::vector<Ref<Text3D>> currentDayTexts;
  Ref<Text3D> textRewardTitle, textRewardValue, textRewardDescription;
  Ref<SceneObject> buttonClaimReward;

 private:
  static constexpr int initialReward = 5, rewardPerMission = 2;

  static bool PrepareReward();  // true: one is ready
  void Describe(const char* key, int sum) const;

  bool updateAfterCloseWindow = false;
  static inline int currRewardSum = 0;            // 0: none is ready
  static inline engine::DateTime currRewardDate;  // when it became ready
  static inline Ref<DailyReward> instance;
};

}  // namespace game
