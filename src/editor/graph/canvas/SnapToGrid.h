// The grid on which nodes and groups come to rest.
#pragma once

#include <cmath>

#include "base/Math.h"

namespace game {

class SnapToGrid {
 public:
  // Halves go to the even number.
  static engine::Vec3 Snap(engine::Vec3 pos, int size = 1) {
    const auto snap = [step = float(size)](float x) { return std::nearbyint(x / step) * step + 0.0f; };  // never -0
    return {snap(pos.x), snap(pos.y), snap(pos.z)};
  }
};

}  // namespace game
