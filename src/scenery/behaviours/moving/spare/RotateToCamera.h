// Turns its object to look away from the chase camera, as a flat picture must.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class RotateToCamera : public engine::Behaviour {
  BEHAVIOUR(RotateToCamera, Behaviour)

 public:
  void OnFrame() override;
};

}  // namespace game
