// How long the engines burn and how long the flight takes, for a distance and the thrust that the player has set.
#pragma once

namespace game {

struct JumpPlan {
  JumpPlan() = default;
  JumpPlan(float distance, float wantedThrust);  // from 0 to 1: all the way

  // These count the ships that fly with the player.
  static int GetMaxThrustTime();  // until the first tank is empty
  struct Fuel {
    int needed = 0, left = 0;
  };
  Fuel GetFuel() const;  // of all tanks; of the one that runs dry, when the others would hide that
  void BurnFuel() const;
  int GetPirateRisk() const;  // in percent; 0 when there is nothing to warn of

  float thrust = 0;
  int thrustTime = 0;  // in 10 minutes
  int flightTime = 1;  // in hours
};

}  // namespace game
