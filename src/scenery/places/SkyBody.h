// A planet or moon in the sky of a surface or a cloud deck. It takes its picture when it comes into a scene.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class SkyBody : public engine::Behaviour {
  BEHAVIOUR(SkyBody, Behaviour)

 public:
  void OnCreate() override;

  std::string body;  // in art/bodies.json
  int pixels = 256;
  engine::Vec3 toSun{0, 1, 0};
  engine::Color light;
};

}  // namespace game
