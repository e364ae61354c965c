// The second click of a double click is meant for the control that took the first one. When something else has come to
// lie where that was pressed, presses there do not count until the moment for a second click has passed.
#pragma once

#include "input/SecondTap.h"
#include "ui/common/Common.h"

namespace game {

class DoubleClick {
 public:
  static void Pressed(Vec2 pixel);
  static void Released();  // after Up gave a button its size back, and before the click opens anything
  static void Watch();     // each frame, before new presses are taken

 private:
  static bool IsInPlace();

  static inline Vec2 place{0};
  static inline Ref<SceneObject> control;  // none: the press was beside all of them
  static inline bool hitControl = false;
  static inline double pressedAt = 0;  // by the clock of hands
  static inline engine::SecondTap second;
};

}  // namespace game
