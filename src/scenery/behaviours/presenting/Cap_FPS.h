// Holds the game to 60 frames a second, or to 30 where the player saves the battery.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class Cap_FPS : public engine::Behaviour {
  BEHAVIOUR(Cap_FPS, Behaviour)

 public:
  void CapFPS();

  void OnStart() override { CapFPS(); }
};

}  // namespace game
