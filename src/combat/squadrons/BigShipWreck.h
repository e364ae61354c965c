// One half of a broken capital ship: drifts on, turns slowly, and sinks ever faster.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class BigShipWreck : public engine::Behaviour {
  BEHAVIOUR(BigShipWreck, Behaviour)

 public:
  void Setup(engine::Vec3 shipSpeed, bool front);  // the halves part by 20 units a second
  void OutpostRotation();

  void OnFrame() override;

  engine::Vec3 speed{0};   // units a second, in the world
  engine::Vec3 rotate{0};  // degrees a second, about its own axes

 private:
  static float R(float a);  // by chance, -a to a
};

}  // namespace game
