// Frees its object from its parent, so that it stays behind.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class DetachOnStart : public engine::Behaviour {
  BEHAVIOUR(DetachOnStart, Behaviour)

 public:
  void OnStart() override;

  float destroyTime = -1;  // seconds until it goes, when above 0
};

}  // namespace game
