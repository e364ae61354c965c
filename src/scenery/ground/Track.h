// A round of roads for ground vehicles.
#pragma once

#include "scenery/ground/WaypointLoop.h"

namespace game {

class Track : public WaypointLoop {
  BEHAVIOUR(Track, WaypointLoop)

 protected:
  int Reach() const override { return 1000; }
};

}  // namespace game
