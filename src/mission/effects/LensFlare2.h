// The sun's reflections in the lens: six shapes on the line from the sun through the middle of the picture. They fade
// while a ship or the ground hides the sun. The parent's position is the eye.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class LensFlare2 : public engine::Behaviour {
  BEHAVIOUR(LensFlare2, Behaviour)

 public:
  static LensFlare2& Create(engine::SceneObject& sky);  // below an object with MoveSky
  static void SetMul(float f) { mul2 = f; }

  void OnStart() override;
  void OnFrame() override;

 private:
  static inline float mul2 = 1;  // the strength that the weather gives it
  float mul = 1;                 // 0: the sun is hidden
};

}  // namespace game
