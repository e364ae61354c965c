/*
 * Sends Click through MUI_Button for the first touch that lies on the button, whatever its phase,
 * or for the held mouse when nothing touches.
 */
#include "ui/buttons/MUI_Continous.h"

#include "input/Input.h"
#include "ui/buttons/MUI_Button.h"

namespace game {

using engine::Input;

BEHAVIOUR_TABLE(MUI_Continous) {}

void MUI_Continous::OnFrame() {
  const auto touches = Input::ScreenTouches();
  for (const Input::Touch& touch : touches)
    if (MUI_Button::ClickIfUnder(Object(), touch.position)) return;
  if (touches.empty() && Input::IsMouseDown()) MUI_Button::ClickIfUnder(Object(), Input::MousePosition());
}

}  // namespace game
