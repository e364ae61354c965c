/*
 * Compares the steering choice in force with the one last shown, late in each frame, and swaps the
 * cards' frames only when the two differ.
 */
#include "core/screens/settings/ChoiceOfSteering.h"

#include "core/services/MUI_data.h"
#include "ui/controls/MUI_Slider.h"
#include "ui/services/Theme.h"

namespace game {

BEHAVIOUR_TABLE(ChoiceOfSteering) {}

namespace {

void ShowWay(const ChoiceOfSteering::Way& way, bool isChosen) {
  // A way left unset, as tilt is on a desk, has nothing to switch.
  if (!way.on) return;
  way.on->SetActive(isChosen);
  way.off->SetActive(!isChosen);
  way.value->SetOpacity(isChosen ? 1 : Theme::Get().motion.disabledOpacity);
  if (MUI_Slider* const slider = way.value->GetBelow<MUI_Slider>(engine::Search::all)) slider->isLocked = !isChosen;
}

}  // namespace

void ChoiceOfSteering::Show() {
  isJoystickShown = MUI_data::SteersByStick();
  ShowWay(joystick, isJoystickShown);
  ShowWay(tilt, !isJoystickShown);
}

void ChoiceOfSteering::OnLateFrame() {
  if (MUI_data::SteersByStick() != isJoystickShown) Show();
}

}  // namespace game
