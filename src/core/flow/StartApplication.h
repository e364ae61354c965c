// The first scene's start-up: sets the engine up once, then goes on to the next scene.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class StartApplication : public engine::Behaviour {
  BEHAVIOUR(StartApplication, Behaviour)

 public:
  void OnCreate() override;
  void OnStart() override { Run(Launch()); }

 private:
  engine::Routine Launch();
};

}  // namespace game
