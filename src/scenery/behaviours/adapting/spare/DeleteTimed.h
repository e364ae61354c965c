// Removes its object after a while.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class DeleteTimed : public engine::Behaviour {
  BEHAVIOUR(DeleteTimed, Behaviour)

 public:
  void OnStart() override { engine::SceneObject::Destroy(&Object(), time); }

  float time = 1;  // seconds
};

}  // namespace game
