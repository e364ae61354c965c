// Lets its object bob round its place and turn. What others move it by stays.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class TransformAnimation : public engine::Behaviour {
  BEHAVIOUR(TransformAnimation, Behaviour)

 public:
  void OnFrame() override;

  float positionSpeedX = 0, positionSpeedY = 0, positionSpeedZ = 0;  // radians a second
  float positionDeltaX = 0, positionDeltaY = 0, positionDeltaZ = 0;  // to each side
  float rotationSpeedX = 0, rotationSpeedY = 0, rotationSpeedZ = 0;  // degrees a second

 private:
  float deltaTimeSum = 0;
  engine::Vec3 prevOffset{0};
};

}  // namespace game
