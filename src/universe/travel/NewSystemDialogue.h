// Tells where a wormhole has led to, and what the discovery pays.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class NewSystemDialogue : public engine::Behaviour {
  BEHAVIOUR(NewSystemDialogue, Behaviour)

 public:
  void OnStart() override;
};

}  // namespace game
