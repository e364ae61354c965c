/*
 * Turns the buttons or the stick into a held direction and timed steps: Read takes one Direction,
 * lets the first step through at once, the second after 0.5 seconds and later ones 0.2 apart.
 */
#include "flight/pad/HeldDirection.h"

#include "flight/pad/ControllerInput.h"
#include "scene/Time.h"

namespace game {

using engine::Vec2;

Vec2 HeldDirection::OfButtons(bool check) {
  using In = ControllerInput;
  return {In::GetUISelectionHoldLeft(check) ? -1 : int(In::GetUISelectionHoldRight(check)),
          In::GetUISelectionHoldUp(check) ? 1 : -int(In::GetUISelectionHoldDown(check))};
}

Vec2 HeldDirection::Direction(bool check) {
  isFromStick_ = false;
  const Vec2 buttons = OfButtons(check);
  // Buttons go before the stick, and sideways before up and down: (1, 1) becomes (1, 0).
  if (buttons != Vec2(0)) return buttons.x != 0 ? Vec2(buttons.x, 0) : buttons;
  const Vec2 stick = ControllerInput::GetUISelectionVector(check);
  // Two margins keep a wavering stick steady: at 0.5 it stays pressed if it was, and released if
  // not.
  selectionVectorPressed = glm::length(stick) >= (selectionVectorPressed ? axisReleasedMargin : axisPressedMargin);
  isFromStick_ = selectionVectorPressed;
  return isFromStick_ ? stick : Vec2(0);
}

void HeldDirection::Read(bool check) {
  held_ = Direction(check);
  step_ = Vec2(0);
  wasLetGo_ = wasLetGo_ || held_ == Vec2(0);
  if (!wasLetGo_) held_ = Vec2(0);
  if (held_ == Vec2(0)) {
    selDirCnt = 0;
    return;
  }
  const double now = engine::Time::Unscaled();
  if (selDirCnt > 0 && now - selDirLastTime <= (HasRepeated() ? selDirRepeatNextTime : selDirRepeatFirstTime)) return;
  selDirLastTime = now;
  ++selDirCnt;
  step_ = held_;
}

}  // namespace game
