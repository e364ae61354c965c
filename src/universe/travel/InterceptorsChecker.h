// Tells over the radio when the last of the pirates' interceptors is gone.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class InterceptorsChecker : public engine::Behaviour {
  BEHAVIOUR(InterceptorsChecker, Behaviour)

 public:
  void OnStart() override { Run(Watch()); }

 private:
  engine::Routine Watch();
};

}  // namespace game
