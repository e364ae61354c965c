// A moment in which new presses do not count, so that the second tap of a double tap cannot hit what the first one
// brought up.
#pragma once

#include <algorithm>

#include "scene/Time.h"

namespace engine {

class TapGuard {
 public:
  static void Raise(double seconds = 0.3) { until_ = std::max(until_, Time::Unscaled() + seconds); }
  static bool IsUp() { return Time::Unscaled() < until_; }

 private:
  static inline double until_ = 0;
};

}  // namespace engine
