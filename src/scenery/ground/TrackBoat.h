// A round on the sea: for the formation of one side's warships, or for free boats when it belongs to neither.
#pragma once

#include "scenery/ground/WaypointLoop.h"

namespace game {

class TrackBoat : public WaypointLoop {
  BEHAVIOUR(TrackBoat, WaypointLoop)

 public:
  bool ourShip = false, enemyShip = false;

 protected:
  int Reach() const override { return 9000; }
};

}  // namespace game
