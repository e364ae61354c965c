/*
 * Down arms a wait of half a second, after which OnFrame sends Click to its own object at
 * shrinking intervals until Up, a drag, another input object or a disabled button ends it.
 */
#include "editor/inspectors/framework/RepeatWhileHeld.h"

#include "scene/Time.h"
#include "ui/buttons/MUI_click_Effect.h"
#include "ui/common/MUI_Input.h"

namespace game {

BEHAVIOUR_TABLE(RepeatWhileHeld) {
  table.Operation<&RepeatWhileHeld::Down>("Down");
  table.Operation<&RepeatWhileHeld::Up>("Up");
}

void RepeatWhileHeld::Down() {
  constexpr double kFirstWait = 0.5, kFirstPause = 0.15;
  nextClick = engine::Time::Unscaled() + kFirstWait;
  pause = kFirstPause;
  SetEnabled(true);
}

void RepeatWhileHeld::OnFrame() {
  const MUI_click_Effect* const button = Object().Get<MUI_click_Effect>();
  if (MUI_Input::MUIObject != &Object() || MUI_Input::drag || (button && button->IsDisabled())) return Up();
  if (engine::Time::Unscaled() < nextClick) return;
  nextClick = engine::Time::Unscaled() + pause;
  // The pauses run 0.15, 0.135, 0.1215 seconds and so on; a frame sends at most one click, however
  // short they get.
  pause *= 0.9;
  MUI_Input::discardClick = true;  // the release adds no further one
  Object().Send(UiMessage::Click);
}

}  // namespace game
