#include "core/screens/settings/ChoiceOfSteering.h"

#include "core/services/MUI_data.h"
#include "ui/services/Theme.h"
#include "physics/Collider.h"

namespace game {

BEHAVIOUR_TABLE(ChoiceOfSteering) {}

namespace {

void ShowWay(const ChoiceOfSteering::Way& way, bool isChosen) {
  way.on->SetActive(isChosen);
  way.off->SetActive(!isChosen);
  way.value->SetOpacity(isChosen ? 1 : Theme::Get().motion.disabledOpacity);
  for (Collider* const track : way.value->GetAllBelow<Collider>(engine::Search::all)) track->SetEnabled(isChosen);
}

}  // namespace

void ChoiceOfSteering::Show() {
  isJoystickShown = MUI_data::Get(eCheck::useVirtualJoystick);
  ShowWay(joystick, isJoystickShown);
  ShowWay(tilt, !isJoystickShown);
}

void ChoiceOfSteering::OnLateFrame() {
  if (MUI_data::Get(eCheck::useVirtualJoystick) != isJoystickShown) Show();
}

}  // namespace game
