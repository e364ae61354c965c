// Keeps what is far away around the camera.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class MoveSky : public engine::Behaviour {
  BEHAVIOUR(MoveSky, Behaviour)

 public:
  void OnLateFrame() override;

  float mul = 1;  // below 1 it stays behind, and seems nearer
};

}  // namespace game
