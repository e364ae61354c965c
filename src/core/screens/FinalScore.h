// On "The end": the player has seen it now, and reads the final score if the campaign has a leaderboard.
#pragma once

#include "ui/common/Common.h"

namespace game {

class FinalScore : public Behaviour {
  BEHAVIOUR(FinalScore, Behaviour)

 public:
  void OnStart() override;
};

}  // namespace game
