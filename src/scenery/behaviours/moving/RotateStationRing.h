// Turns a ring about its z axis, each one a little differently.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class RotateStationRing : public engine::Behaviour {
  BEHAVIOUR(RotateStationRing, Behaviour)

 public:
  void OnStart() override;
  void OnFrame() override;

  float speed = 5;  // degrees a second
};

}  // namespace game
