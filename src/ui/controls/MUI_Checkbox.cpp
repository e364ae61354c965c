/*
 * Shows and toggles either a switch in MUI_data or the box's own flag, as stateNum decides. Each
 * change ends in UpdateLook, which reads the state back through IsChecked, so look, sound and
 * reported value agree.
 */
#include "ui/controls/MUI_Checkbox.h"

#include "graphics/Renderer.h"
#include "ui/common/MUI_Sound.h"
#include "ui/scrolling/MUI_ClippedScroll.h"

namespace game {

BEHAVIOUR_TABLE(MUI_Checkbox) {
  table.Fields<&MUI_Checkbox::stateNum, &MUI_Checkbox::materialOff>();
  table.Operation<&MUI_Checkbox::Click>("Click");
}

void ShowCheckLook(Renderer* renderer, const MaterialPtr& look) {
  if (!renderer) return;
  renderer->SetMaterial(look);
  if (auto* const scroll = renderer->Object().GetUpwards<MUI_ClippedScroll>()) scroll->ContentsChanged();
}

void MUI_Checkbox::OnCreate() {
  r = Object().Get<Renderer>();
  if (r) materialOn = r->GetMaterial();
}

void MUI_Checkbox::OnEnable() {
  // The setting may have changed elsewhere while the box was hidden, so it is read again.
  UpdateLook();
}

void MUI_Checkbox::Set(bool isChecked) {
  state = isChecked;
  UpdateLook();
}

bool MUI_Checkbox::IsChecked() const {
  return stateNum == eCheck::num ? state : MUI_data::Get(stateNum);
}

void MUI_Checkbox::UpdateLook() {
  // Set can come before OnCreate; the renderer and its checked look are then fetched here.
  if (!r) OnCreate();
  ShowCheckLook(r.Get(), IsChecked() ? materialOn : materialOff);
}

void MUI_Checkbox::Click() {
  if (stateNum == eCheck::num) {
    state = !state;
  } else {
    MUI_data::Switch(stateNum);
  }
  UpdateLook();
  MUI_Sound::Play(IsChecked() ? UiSound::switchOn : UiSound::switchOff);
  SendCall(IsChecked());
}

}  // namespace game
