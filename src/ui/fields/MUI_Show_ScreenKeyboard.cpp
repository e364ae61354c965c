/*
 * On a click, ends the field's own typing before the on-screen keyboard takes its text over, so
 * that the two don't both take input. Without a keyboard nothing happens; an empty label skips the
 * translation.
 */
#include "ui/fields/MUI_Show_ScreenKeyboard.h"

#include "core/services/Trl.h"
#include "ui/fields/MUI_InputText.h"
#include "ui/fields/MUI_ScreenKeyboard.h"

namespace game {

BEHAVIOUR_TABLE(MUI_Show_ScreenKeyboard) {
  table.Fields<&MUI_Show_ScreenKeyboard::keyboard, &MUI_Show_ScreenKeyboard::inputField,
               &MUI_Show_ScreenKeyboard::inputLabel, &MUI_Show_ScreenKeyboard::hideScreen>();
  table.Operation<&MUI_Show_ScreenKeyboard::Click>("Click");
}

void MUI_Show_ScreenKeyboard::Click() {
  if (!keyboard) return;
  if (inputField) inputField->SetKeyboardInputActive(false);
  keyboard->Show(inputField.Get(), inputLabel.empty() ? "" : Trl::Get(inputLabel), hideScreen.Get());
}

}  // namespace game
