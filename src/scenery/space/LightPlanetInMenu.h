// Lets the sun wander round a planet of the menu's scenes.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class LightPlanetInMenu : public engine::Behaviour {
  BEHAVIOUR(LightPlanetInMenu, Behaviour)

 public:
  void OnLateFrame() override;

  float speedX = 1;  // radians a second
  float angle = 0;
  engine::Vec3 offset{0};  // toward the sun; its height stays
};

}  // namespace game
