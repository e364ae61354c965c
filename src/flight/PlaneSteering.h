// How the player steers.
#pragma once

namespace game {

class PlaneSteering {
 public:
  static inline bool steeringEnabled = false;
};

}  // namespace game
