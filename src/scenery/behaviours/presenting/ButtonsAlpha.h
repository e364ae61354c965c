// Keeps the flight's buttons as transparent as the player has set them.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class ButtonsAlpha : public engine::Behaviour {
  BEHAVIOUR(ButtonsAlpha, Behaviour)

 public:
  void OnStart() override { Run(FollowSetting()); }

 private:
  engine::Routine FollowSetting();
};

}  // namespace game
