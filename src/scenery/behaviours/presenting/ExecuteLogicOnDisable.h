// Lets the story go on when its object is switched off or goes, as a window does that the story waits for.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class ExecuteLogicOnDisable : public engine::Behaviour {
  BEHAVIOUR(ExecuteLogicOnDisable, Behaviour)

 public:
  void OnDisable() override;
  void OnQuit() override { isQuitting = true; }

 private:
  bool isQuitting = false;
};

}  // namespace game
