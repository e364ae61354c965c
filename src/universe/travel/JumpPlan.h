// How long the engines burn and how long the flight takes, for a distance and the thrust that the player has set.
#pragma once

namespace game {

struct JumpPlan {
  JumpPlan() = default;
  JumpPlan(float distance, float thrust);  // thrust from 0 to 1: all the way

  int thrustTime = 0;  // in 10 minutes
  int flightTime = 1;  // in hours
};

}  // namespace game
