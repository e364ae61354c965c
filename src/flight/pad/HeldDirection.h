// The direction that the player holds on the direction pad or the selection stick, as steps: one at once, and more
// while it stays held.
#pragma once

#include "base/Math.h"

namespace game {

class HeldDirection {
 public:
  static engine::Vec2 OfButtons(bool checkOpenRemapScreen);  // each axis on its own

  void Read(bool checkOpenRemapScreen);  // once in a frame
  // What is held now makes no step until it was let go: it has opened the window, or woken the pad.
  void Ignore() { *this = HeldDirection(); }

  engine::Vec2 Held() const { return held_; }
  engine::Vec2 Step() const { return step_; }  // zero in most frames
  bool HasRepeated() const { return selDirCnt > 1; }
  bool IsFromStick() const { return isFromStick_; }

 private:
  static constexpr float axisPressedMargin = 0.7f, axisReleasedMargin = 0.2f;
  static constexpr double selDirRepeatFirstTime = 0.5, selDirRepeatNextTime = 0.2;

  engine::Vec2 Direction(bool checkOpenRemapScreen);

  engine::Vec2 held_{0}, step_{0};
  bool isFromStick_ = false;
  bool wasLetGo_ = false;
  bool selectionVectorPressed = false;
  double selDirLastTime = 0;
  int selDirCnt = 0;
};

}  // namespace game
