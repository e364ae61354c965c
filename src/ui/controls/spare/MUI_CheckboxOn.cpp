/*
 * Shows materialOn while the switch differs from invert, and materialOff otherwise. A click
 * switches only if this side is not yet chosen, then redraws and sends the state.
 */
#include "ui/controls/spare/MUI_CheckboxOn.h"

#include "graphics/Renderer.h"
#include "ui/controls/MUI_Checkbox.h"

namespace game {

BEHAVIOUR_TABLE(MUI_CheckboxOn) {
  table.Fields<&MUI_CheckboxOn::stateNum, &MUI_CheckboxOn::invert, &MUI_CheckboxOn::materialOff>();
  table.Operation<&MUI_CheckboxOn::Click>("Click");
}

bool MUI_CheckboxOn::IsOn() const {
  return stateNum != eCheck::num && MUI_data::Get(stateNum);
}

void MUI_CheckboxOn::OnCreate() {
  r = Object().Get<Renderer>();
}

void MUI_CheckboxOn::OnStart() {
  if (r) materialOn = r->GetMaterial();
  UpdateLook();
}

void MUI_CheckboxOn::OnEnable() {
  // OnStart fetches materialOn; before that there is no checked look to show.
  if (materialOn) UpdateLook();
}

void MUI_CheckboxOn::UpdateLook() {
  ShowCheckLook(r.Get(), IsOn() != invert ? materialOn : materialOff);
}

void MUI_CheckboxOn::Click() {
  if (IsOn() == invert && stateNum != eCheck::num) MUI_data::Switch(stateNum);
  UpdateLook();
  SendCall(IsOn());
}

}  // namespace game
