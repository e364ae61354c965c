// A moment in which new presses do not count, so that the second tap of a double tap cannot hit what the first one
// brought up: everywhere, or only near one place of the screen. Call Raise() where a control stays but comes to mean
// something else, or where a box opens by itself.
#pragma once

#include "base/Math.h"
#include "graphics/Screen.h"
#include "input/SecondTap.h"

namespace engine {

class TapGuard {
 public:
  static void Raise() { everywhere_.Await(); }
  static bool IsUp() { return everywhere_.MayCome(); }

  static void RaiseAt(Vec2 pixel, const SecondTap& second) {
    place_ = pixel;
    atPlace_ = second;
  }
  static bool IsUpAt(Vec2 pixel) {
    const float reach = float(Screen::Height()) / 10;  // as far as a hasty thumb strays
    return IsUp() || (atPlace_.MayCome() && glm::distance(pixel, place_) < reach);
  }

 private:
  static inline SecondTap everywhere_, atPlace_;
  static inline Vec2 place_{0};
};

}  // namespace engine
