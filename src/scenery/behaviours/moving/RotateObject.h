// Turns its object steadily about its own axes, in a pause too.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class RotateObject : public engine::Behaviour {
  BEHAVIOUR(RotateObject, Behaviour)

 public:
  void OnStart() override { rotateAxis = engine::Normalized(rotateAxis); }
  void OnFrame() override;

  engine::Vec3 rotateAxis{0};
  float rotateSpeed = 1;  // degrees a second
};

}  // namespace game
