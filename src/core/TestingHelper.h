// The testers' toolbox: recognises tester accounts and holds the cheats that other subsystems ask for.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class TestingHelper : public engine::Behaviour {
  BEHAVIOUR(TestingHelper, Behaviour)

 public:
  static bool IsTesterAccountLoggedIn();

  void OnCreate() override;
  void OnDestroy() override;

  bool immortal = false;
  bool superStrong = false;
  bool showFPS = false;
  bool dontUseColorSetup = false;

  static inline engine::Ref<TestingHelper> instance;

 private:
  static inline bool wasTesterAccountLoggedIn = false;
};

}  // namespace game
