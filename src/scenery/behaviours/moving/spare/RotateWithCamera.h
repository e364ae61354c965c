// Turns its object as the chase camera is turned.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class RotateWithCamera : public engine::Behaviour {
  BEHAVIOUR(RotateWithCamera, Behaviour)

 public:
  void OnFrame() override;
};

}  // namespace game
