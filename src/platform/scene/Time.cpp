#include "scene/Time.h"

#include <algorithm>

namespace engine {

void Time::SetScale(float scale) {
  scale_ = std::max(scale, 0.0f);
}

void Time::Advance(double seconds) {
  const double real = std::clamp(seconds, 0.0, 1.0 / 3.0);
  ++frame_;
  unscaledDelta_ = float(real);
  unscaled_ += real;
  ofHands_ += std::min(real, 1.0 / 8.0);
  delta_ = float(real * scale_);
  now_ += real * scale_;
  physicsDue_ += real * scale_;
}

bool Time::TakePhysicsStep() {
  // A hair of tolerance keeps fixed frame times from missing a step through rounding.
  if (physicsDue_ < PhysicsDelta() - 1e-6) return false;
  physicsDue_ -= PhysicsDelta();
  return true;
}

}  // namespace engine
