// A planet or moon in the sky of a surface or a cloud deck. It takes its picture when it comes into a scene.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class SkyBody : public engine::Behaviour {
  BEHAVIOUR(SkyBody, Behaviour)

 public:
  void OnCreate() override;
  // Pressed to the share `open` of their height, and rolled by so many degrees.
  void AddRings(engine::Color color, float open, float roll);

  std::string body;          // in art/bodies.json
  bool isOwnPlanet = false;  // of the moon that the player is on: `body` gives way to what it is
  int pixels = 256;
  engine::Vec3 toSun{0, 1, 0};
  engine::Color light;
};

}  // namespace game
