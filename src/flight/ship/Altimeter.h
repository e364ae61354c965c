// Measures where the ground is below a ship.
#pragma once

#include "scene/Transform.h"

namespace game {

class Altimeter {
 public:
  float Height(const engine::Transform& ship);  // 2000 without ground; measured ten times a second at most
  void Reset() { lastGetHTime = 0; }
  static float GroundAhead(const engine::Transform& ship, float front);  // the ground's own height; -1000 in space

 private:
  double lastGetHTime = 0;
  float lastGetH = 0;
};

}  // namespace game
