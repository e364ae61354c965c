/*
 * Each frame it takes the first touch that has just begun on the button, or the mouse when there
 * are no touches, and sends Click itself, without the press and release that MUI_Input keeps track
 * of.
 */
#include "ui/buttons/MUI_Button.h"

#include "input/Input.h"
#include "input/TapGuard.h"
#include "physics/Physics.h"
#include "ui/common/MUI_Input.h"

namespace game {

using engine::Input;

BEHAVIOUR_TABLE(MUI_Button) {}

void MUI_Button::OnFrame() {
  const auto touches = Input::ScreenTouches();
  for (const Input::Touch& touch : touches)
    if (touch.phase == Input::Phase::began && ClickIfUnder(Object(), touch.position)) return;
  if (touches.empty() && Input::MouseWentDown()) ClickIfUnder(Object(), Input::MousePosition());
}

bool MUI_Button::ClickIfUnder(SceneObject& button, Vec2 pointer) {
  if (engine::TapGuard::IsUpAt(pointer)) return false;
  engine::RayHit hit;
  if (!MUI_Input::FindUnder(pointer, hit) || hit.object != &button) return false;
  // While this counts down, a second finger neither zooms nor makes MUI_Input drop a press.
  MUI_Input::blockZoom = 2;
  button.Send(UiMessage::Click, {}, Receiver::required);
  return true;
}

}  // namespace game
