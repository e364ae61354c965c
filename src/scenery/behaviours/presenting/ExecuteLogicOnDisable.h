// Lets the story go on when its object is switched off: what the player has done in a window may be what it waits for.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class ExecuteLogicOnDisable : public engine::Behaviour {
  BEHAVIOUR(ExecuteLogicOnDisable, Behaviour)

 public:
  void OnDisable() override;
};

}  // namespace game
