// A searchlight that sweeps the sky, 40 to 70 degrees above the horizon.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class SpotlightTurret : public engine::Behaviour {
  BEHAVIOUR(SpotlightTurret, Behaviour)

 public:
  void OnStart() override;
  void OnFrame() override;

  engine::Ref<engine::SceneObject> turret, barrel;  // one turns, the other pitches

 private:
  float speedX = 0, speedY = 0;  // degrees a second, of barrel and turret
  double time = 0;               // of the next change of them
  float dir = 1;                 // 1: the barrel sinks
};

}  // namespace game
