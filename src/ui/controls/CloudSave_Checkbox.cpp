/*
 * Flips a flag on each click, swaps the material to match and reports the result, first to
 * onSwitched and then to the configured receiver. SetChecked changes flag and look without sound
 * or report.
 */
#include "ui/controls/CloudSave_Checkbox.h"

#include "graphics/Renderer.h"
#include "ui/common/MUI_Sound.h"
#include "ui/controls/MUI_Checkbox.h"

namespace game {

BEHAVIOUR_TABLE(CloudSave_Checkbox) {
  table.Fields<&CloudSave_Checkbox::isCheckedVal, &CloudSave_Checkbox::materialOff, &CloudSave_Checkbox::onSwitched,
               &CloudSave_Checkbox::callbackWithObject, &CloudSave_Checkbox::customParamStr>();
  table.Operation<&CloudSave_Checkbox::Click>("Click");
  table.Operation<&CloudSave_Checkbox::SetChecked>("SetChecked");
}

void CloudSave_Checkbox::OnStart() {
  if (const Renderer* const renderer = Object().Get<Renderer>()) materialOn = renderer->GetMaterial();
  changeMaterial();
}

void CloudSave_Checkbox::SetChecked(bool on) {
  isCheckedVal = on;
  changeMaterial();
}

void CloudSave_Checkbox::changeMaterial() {
  // Until OnStart has taken the checked look from the renderer, a change is only stored; OnStart
  // then shows it.
  if (materialOn) ShowCheckLook(Object().Get<Renderer>(), isCheckedVal ? materialOn : materialOff);
}

void CloudSave_Checkbox::Click() {
  SetChecked(!isCheckedVal);
  MUI_Sound::Play(isCheckedVal ? UiSound::switchOn : UiSound::switchOff);
  onSwitched(isCheckedVal);
  // The receiver gets either this box, from which it can read state and custom parameter, or just
  // the new state.
  if (callbackWithObject) {
    SendCall(this, Receiver::optional);
  } else {
    SendCall(isCheckedVal, Receiver::optional);
  }
}

}  // namespace game
