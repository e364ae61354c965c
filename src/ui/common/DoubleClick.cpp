#include "ui/common/DoubleClick.h"

#include "input/TapGuard.h"
#include "scene/Time.h"
#include "ui/common/MUI_Input.h"

namespace game {

using engine::TapGuard;
using engine::Time;

namespace {

constexpr double kQuickPress = 0.5;  // seconds

}  // namespace

void DoubleClick::Pressed(Vec2 pixel) {
  place = pixel;
  control = MUI_Input::FindAnyUnder(pixel);
  hitControl = control != nullptr;
  pressedAt = Time::OfHands();
  second = {};
}

void DoubleClick::Released() {
  const bool isLongAgo = Time::OfHands() - pressedAt > kQuickPress;
  if (isLongAgo && !IsInPlace()) return;  // a message that came up over the thumb on Boost has been seen meanwhile
  second.Await();
}

void DoubleClick::Watch() {
  if (second.MayCome() && !IsInPlace()) TapGuard::RaiseAt(place, second);
}

bool DoubleClick::IsInPlace() {
  return bool(control) == hitControl && MUI_Input::FindAnyUnder(place) == control.Get();
}

}  // namespace game
