// The best scores of a campaign, and the player's own place among them. It asks the server each time it is shown.
#pragma once

#include "online/community/ServerWWW.h"
#include "ui/common/Common.h"

namespace game {

class WindowLeaderboard : public Behaviour {
  BEHAVIOUR(WindowLeaderboard, Behaviour)

 public:
  void InitGuid(int64_t guid) { campaignGuid = guid; }
  void OnEnable() override;
  void OnDisable() override { Cancel(request); }

  Ref<SceneObject> labels;
  Ref<SceneObject> lineTemplate, nextLineTemplate;  // where the first and the second line go
  Color ourScoreColor;
  Ref<Text3D> playerInfo, requestInfo;

 private:
  void OnScores(const std::vector<LeaderboardScore>& scores);
  void ShowState(const char* text);
  void ShowStanding(int position);

  int64_t campaignGuid = 0;  // 0: the current campaign's
  Ref<ServerWWW> request;
  std::vector<Ref<SceneObject>> lines;
};

}  // namespace game
