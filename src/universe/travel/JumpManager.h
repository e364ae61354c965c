// The target of the next jump, and the jump itself: time passes, the world goes on, the game is saved and the flight
// scene is loaded at the target.
#pragma once

#include "state/player/Handles.h"

namespace game {

class JumpManager {
 public:
  static void SetFleet(const FleetPtr& f) { fleet = f; }
  static FleetPtr GetFleet() { return fleet; }
  static void Jump(int time);

 private:
  static inline FleetPtr fleet;
};

}  // namespace game
