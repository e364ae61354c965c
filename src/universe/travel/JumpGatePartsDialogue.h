// Offers to buy the ship parts on board when the player docks at a jump gate that is not finished.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class JumpGatePartsDialogue : public engine::Behaviour {
  BEHAVIOUR(JumpGatePartsDialogue, Behaviour)

 public:
  void OnStart() override { Run(Offer()); }

 private:
  engine::Routine Offer();
};

}  // namespace game
