// Asks how a finished campaign of another player was: how hard, and how many stars.
#pragma once

#include "online/community/ServerWWW.h"
#include "ui/common/Common.h"

namespace game {

class MUI_ComboBox;

class WindowCommunityRate : public Behaviour {
  BEHAVIOUR(WindowCommunityRate, Behaviour)

 public:
  static constexpr int minRating = 1, maxRating = 5;

  void Show(int64_t guid, SceneObject* fromWindow);  // which gets "OnSentRate" once the server has the vote
  void Hide() { Object().SetActive(false); }
  void OnSelectedRateDifficulty(int index) { selectedRateDifficulty = index + 1; }
  void OnSelectedRateRating(int rating);
  void OnSendRating();

  struct Star {
    Ref<SceneObject> on, off;
  };
  std::vector<Star> rateRatingStars;
  Ref<MUI_ComboBox> comboRateDifficulty;

 private:
  Ref<SceneObject> showFrom;
  Ref<ServerWWW> request;
  int64_t selectedRateCampaignGuid = 0;
  int selectedRateDifficulty = -1, selectedRateRating = -1;
};

}  // namespace game
