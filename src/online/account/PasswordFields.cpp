/*
 * Keeps the fields and boxes of a screen in step, with the first field's masking as the reference.
 */
#include "online/account/PasswordFields.h"

namespace game {

void PasswordFields::ShowInClear(bool on) const {
  for (const Ref<CloudSave_Checkbox>& toggle : toggles) toggle->SetChecked(on);
  for (const Ref<MUI_InputText>& field : fields) {
    // The flag comes first, since UpdateText redraws by it.
    field->passwordInput = !on;
    field->UpdateText();
  }
}

void PasswordFields::Clear() const {
  for (const Ref<MUI_InputText>& field : fields) field->SetText("");
  if (!fields.empty()) ShowInClear(!fields.front()->passwordInput);
}

}  // namespace game
