// A missile that is only for show: whenever it is switched on, it flies in a low arc from ahead of its parent into it.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class FakeMissile : public engine::Behaviour {
  BEHAVIOUR(FakeMissile, Behaviour)

 public:
  void OnEnable() override;
  void OnFrame() override;

  float speed = 700;
  float delay = 0.2f;  // seconds of its whole flight
  engine::Ref<engine::SceneObject> missile;

 private:
  float fly = -1;  // seconds left
};

}  // namespace game
