// Tells the player that the credits do not suffice, and offers the missing ones for watching a video where there is
// one.
#pragma once

#include "online/adverts/AdsManager.h"
#include "scene/Behaviour.h"

namespace game {

class GoldIncentive : public engine::Behaviour {
  BEHAVIOUR(GoldIncentive, Behaviour)

 public:
  static void Show(int amount);

  void ChooseOption();
  bool PlayVideoReward();
  void CallbackOnFinishedVideoAdReward(bool completed, eVideoRewardType type, int param1, int param2);

  int missingGold = 0;  // at least 100
  static inline engine::Ref<GoldIncentive> instance;

 private:
  engine::Routine OfferVideo();
};

}  // namespace game
