// Pirates who cut off long flights with cargo aboard.
#pragma once

#include "state/player/Handles.h"

namespace game {

class Pirates {
 public:
  static constexpr const char* pirateFleetID = "fIDPirateInterceptors";

  static int GetInterceptChance(float slider);                 // in percent
  static int TryToIntercept(const FleetPtr& fleet, int time);  // returns the hours that pass
  static bool WasIntercepted() { return intercepted; }
  static FleetPtr GetPirateFleet() { return pirateFleet; }
  static void DontIntercept() { intercepted = true; }
  static void ClearPirates();
  static void Reset();  // for a new game

 private:
  static inline bool intercepted = false;
  static inline FleetPtr pirateFleet;
};

}  // namespace game
