// Stand-in: how the player steers. It exists while the flight scene does.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class PlaneSteering : public engine::Behaviour {
  BEHAVIOUR(PlaneSteering, Behaviour)

 public:
  static void CallibrateAccelerometer();  // as the phone is held now, it steers straight ahead
  bool IsInputFromController() const { return false; }
  void AfterControlsSetupClosed() {}

  void OnCreate() override { instance = this; }

  static inline engine::Ref<PlaneSteering> instance;
  static inline bool steeringEnabled = false;
  static inline float accZero = -0.7f;
  static inline bool changedAccZero = false;
};

}  // namespace game
