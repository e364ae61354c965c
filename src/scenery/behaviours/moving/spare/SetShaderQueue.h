// Says when its object is drawn among the others.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class SetShaderQueue : public engine::Behaviour {
  BEHAVIOUR(SetShaderQueue, Behaviour)

 public:
  void OnStart() override;

  int queue = 2000;
};

}  // namespace game
