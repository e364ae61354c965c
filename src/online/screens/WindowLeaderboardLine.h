// One pilot on a leaderboard.
#pragma once

#include "online/community/LeaderboardScore.h"
#include "ui/common/Common.h"

namespace game {

class WindowLeaderboardLine : public Behaviour {
  BEHAVIOUR(WindowLeaderboardLine, Behaviour)

 public:
  void Fill(const LeaderboardScore& score, std::optional<Color> ownColour);  // a colour for the player's own line

  Ref<Text3D> pos, player, points;
  Ref<MeshRenderer> cup;
  Ref<SceneObject> ownMark;
};

}  // namespace game
