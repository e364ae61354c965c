// The moment after a tap in which the second one of a double tap may come.
#pragma once

#include "scene/Time.h"

namespace engine {

class SecondTap {
 public:
  void Await() { until_ = Time::OfHands() + 0.3; }
  bool MayCome() const { return Time::OfHands() < until_; }

 private:
  double until_ = 0;  // by the clock of hands: opening a window may take one frame that is longer than all of it
};

}  // namespace engine
