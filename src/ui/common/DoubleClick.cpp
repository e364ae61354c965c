#include "ui/common/DoubleClick.h"

#include "input/TapGuard.h"
#include "ui/common/MUI_Input.h"

namespace game {

using engine::TapGuard;

void DoubleClick::Pressed(Vec2 pixel) {
  place = pixel;
  control = MUI_Input::FindAnyUnder(pixel);
  hitControl = control != nullptr;
  second = {};
}

void DoubleClick::Released() {
  second.Await();
}

void DoubleClick::Watch() {
  if (second.MayCome() && !IsInPlace()) TapGuard::RaiseAt(place, second);
}

bool DoubleClick::IsInPlace() {
  return bool(control) == hitControl && MUI_Input::FindAnyUnder(place) == control.Get();
}

}  // namespace game
