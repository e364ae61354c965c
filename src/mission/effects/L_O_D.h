// Shows the detailed model of a large object near the camera, the simple one farther away, and none beyond that.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class L_O_D : public engine::Behaviour {
  BEHAVIOUR(L_O_D, Behaviour)

 public:
  // Seconds between two checks, and the latest start of the first: many objects do not check in the same frame.
  static constexpr float kPeriod = 0.32f, kLatestStart = 0.3f;

  // From the camera; without one from the origin, divided by `divisor`.
  static float SquaredDistance(const engine::SceneObject& object, float divisor);

  void OnStart() override;

  float distLOD = 500, distHideAll = 2000;  // squared once the checks have begun
  engine::Ref<engine::SceneObject> hiRes, lowRes;
  bool warningOnMissingLOD = true;
  static inline bool off = false;  // objects that start from now on never switch
  static inline float mul = 1;

 private:
  engine::Routine Check();
};

}  // namespace game
