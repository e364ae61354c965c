// The caption of the start button: start, continue or finished, as the current campaign stands.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class StartContinue : public engine::Behaviour {
  BEHAVIOUR(StartContinue, Behaviour)

 public:
  void OnEnable() override { Run(Show()); }

 private:
  engine::Routine Show();
};

}  // namespace game
