// Switches objects on after some frames and then some seconds.
#pragma once

#include <vector>

#include "scene/Behaviour.h"

namespace game {

class DelayedActivateObject : public engine::Behaviour {
  BEHAVIOUR(DelayedActivateObject, Behaviour)

 public:
  void OnStart() override { Run(ActivateLater()); }

  std::vector<engine::Ref<engine::SceneObject>> objects;
  int delayLoops = 0;  // frames
  float delaySec = 0;

 private:
  engine::Routine ActivateLater();
};

}  // namespace game
