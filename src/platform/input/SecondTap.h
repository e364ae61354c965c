// The moment after a tap in which the second one of a double tap may come. It lasts a few frames at least: opening a
// window may take one that is longer than all of it, and what is tapped meanwhile arrives after that.
#pragma once

#include "scene/Time.h"

namespace engine {

class SecondTap {
 public:
  void Await() {
    until_ = Time::Unscaled() + 0.3;
    untilFrame_ = Time::Frame() + 4;
  }
  bool MayCome() const { return Time::Unscaled() < until_ || Time::Frame() < untilFrame_; }

 private:
  double until_ = 0;
  uint32_t untilFrame_ = 0;
};

}  // namespace engine
