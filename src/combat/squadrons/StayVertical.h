// Stands upright on a parent that is pitched.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class StayVertical : public engine::Behaviour {
  BEHAVIOUR(StayVertical, Behaviour)

 public:
  void OnStart() override;
};

}  // namespace game
