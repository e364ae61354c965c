// Lets a rock tumble slowly.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class AsteroidRotator : public engine::Behaviour {
  BEHAVIOUR(AsteroidRotator, Behaviour)

 public:
  void OnCreate() override;
  void OnFrame() override;

  engine::Vec3 rot{0};  // degrees a second about its own axes
};

}  // namespace game
