// The high clouds: over the middle of the place, and turned another way at each visit.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class Cirrus : public engine::Behaviour {
  BEHAVIOUR(Cirrus, Behaviour)

 public:
  void OnCreate() override;
};

}  // namespace game
