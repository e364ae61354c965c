/*
 * When the back key goes down, the first of these buttons to run in that frame looks through all
 * of them and sends Click to the one with the smallest z, which need not be itself. The others
 * find the shared time stamp set and do nothing.
 */
#include "ui/buttons/MUI_backButton.h"

#include "core/services/MUI_data.h"
#include "flight/pad/ControllerSelectable.h"
#include "flight/pad/ControllerSelectionWindow.h"
#include "input/Input.h"
#include "scene/Time.h"
#include "ui/buttons/MUI_click_Effect.h"
#include "ui/common/MUI_Input.h"

namespace game {

BEHAVIOUR_TABLE(MUI_backButton) {}

void MUI_backButton::OnStart() {
  if (!Object().GetUpwards<ControllerSelectionWindow>()) return;
  ControllerSelectable& forPad = Object().GetOrAdd<ControllerSelectable>();
  if (forPad.action == eAction::none) forPad.action = eAction::UI_Action_Cancel;
  if (Object().Get<MUI_click_Effect>()) return;
  forPad.disableSelection = true;  // nothing is seen of it
  forPad.showActionIcon = false;
}

void MUI_backButton::OnFrame() {
  if (MUI_Input::backKeyCode == 0 || !engine::Input::WentDown(engine::Key(MUI_Input::backKeyCode))) return;
  // Every button reads the same time within a frame, so one key press gives one click.
  if (MUI_data::isEditingLayout || handledBackTime == engine::Time::Unscaled()) return;
  handledBackTime = engine::Time::Unscaled();

  SceneObject* nearest = nullptr;
  float nearestZ = 10000;
  for (const MUI_backButton* button : SceneObject::FindAll<MUI_backButton>()) {
    const float z = button->Place().Position().z;
    // Of two at the same z the first one found stays chosen.
    if (z >= nearestZ) continue;
    nearest = &button->Object();
    nearestZ = z;
  }
  if (nearest) nearest->Send(UiMessage::Click, {}, Receiver::required);
}

}  // namespace game
