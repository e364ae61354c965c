// Puts the hull of a turret or an engine on the side of the ship that carries it.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class PartyFromParent : public engine::Behaviour {
  BEHAVIOUR(PartyFromParent, Behaviour)

 public:
  void OnStart() override { Run(TakeSide()); }

  bool addToRadar = true;

 private:
  engine::Routine TakeSide();
};

}  // namespace game
