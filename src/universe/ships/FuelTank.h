// The tank of a ship's model: how much it holds, and how long that lasts.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class FuelTank : public engine::Behaviour {
  BEHAVIOUR(FuelTank, Behaviour)

 public:
  int GetMaxTrustTime(int missing) const;  // in 10 minutes
  int GetMissingFuelAfterTrust(int time10min, int missing) const;

  int maxCapacity = 200;
  int burn10min = 2;
};

}  // namespace game
