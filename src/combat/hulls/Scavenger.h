// Every few seconds takes one unit of floating cargo into the hold and tells the player, until the hold is full.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class Scavenger : public engine::Behaviour {
  BEHAVIOUR(Scavenger, Behaviour)

 public:
  void OnStart() override { Run(CheckCargo()); }

 private:
  engine::Routine CheckCargo();
};

}  // namespace game
