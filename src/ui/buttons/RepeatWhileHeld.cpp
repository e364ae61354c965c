/*
 * Being enabled means repeating: Down sets the time of the first click and enables the behaviour,
 * OnFrame sends Click whenever that time has come, and Up disables it. For the pad the cycle
 * starts with the Click it sends, as Click calls Down.
 */
#include "ui/buttons/RepeatWhileHeld.h"

#include "flight/pad/ControllerInput.h"
#include "flight/pad/ControllerSelectionWindow.h"
#include "physics/Physics.h"
#include "scene/Time.h"
#include "ui/buttons/MUI_click_Effect.h"
#include "ui/common/MUI_Input.h"

namespace game {

BEHAVIOUR_TABLE(RepeatWhileHeld) {
  table.Operation<&RepeatWhileHeld::Down>("Down");
  table.Operation<&RepeatWhileHeld::Up>("Up");
  table.Operation<&RepeatWhileHeld::Click>("Click");
}

void RepeatWhileHeld::Down() {
  constexpr double kFirstWait = 0.5, kFirstPause = 0.15;
  nextClick = engine::Time::Unscaled() + kFirstWait;
  pause = kFirstPause;
  SetEnabled(true);
}

// A finger clicks when it is lifted, the pad at once.
void RepeatWhileHeld::Click() {
  // The clicks that OnFrame sends arrive here too; it is enabled then, so they do not start the
  // wait anew.
  if (IsEnabled() || !IsHeldByPad()) return;
  if (needsNewPress && !ControllerInput::GetUIActionDown(eAction::UI_Action_OK, true)) return;
  needsNewPress = false;
  Down();
}

void RepeatWhileHeld::Stop() {
  // Without this the next Click from a pad button still held would start the cycle again.
  needsNewPress = true;
  Up();
}

void RepeatWhileHeld::OnFrame() {
  const MUI_click_Effect* const button = Object().Get<MUI_click_Effect>();
  if (!IsHeld() || (button && button->IsDisabled())) return Up();
  if (engine::Time::Unscaled() < nextClick) return;
  nextClick = engine::Time::Unscaled() + pause;
  // Clicks come 0.5 s after the press, then after 0.15, 0.135 and 0.1215 s, at most one in a
  // frame.
  pause *= 0.9;
  MUI_Input::discardClick = true;  // the release adds no further one
  Object().Send(UiMessage::Click);
}

bool RepeatWhileHeld::IsHeld() const {
  if (MUI_Input::MUIObject != &Object()) return IsHeldByPad();
  engine::RayHit under;
  return !MUI_Input::drag && MUI_Input::FindUnder(Vec2(MUI_Input::GetFingerPosition()), under) &&
         under.object == &Object();
}

bool RepeatWhileHeld::IsHeldByPad() const {
  const auto* const window = Object().GetUpwards<ControllerSelectionWindow>();
  return window && window->GetSelectedObject() == &Object() && window->IsFocusWindow() &&
         ControllerInput::GetUIActionHold(window->uiClickAction, window->checkOpenRemapScreen);
}

}  // namespace game
