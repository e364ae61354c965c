// Wobbles an icon now and then, to catch the eye. Times are seconds.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class ShakeIcon : public engine::Behaviour {
  BEHAVIOUR(ShakeIcon, Behaviour)

 public:
  void OnCreate() override { stopedTime = initDelay; }
  void OnFrame() override;

  float initDelay = 3, shakeTime = 2, stopTime = 3;
  float shakeSpeed = 30;  // radians a second
  float shakeAngle = 6;   // degrees to each side
  float maxTime = 60;     // no wobble begins later; 0: no limit

 private:
  void Rest(float dt);
  void Shake(float dt);

  float shakingTime = 0, stopedTime = 0;  // left of each
  float rotate = 0, timeSum = 0;
};

}  // namespace game
