/*
 * Click sends the stored text, even an empty one, to the configured operation; SetParam can
 * replace it by a message.
 */
#include "ui/buttons/MUI_click_CallFunction_String.h"

namespace game {

BEHAVIOUR_TABLE(MUI_click_CallFunction_String) {
  table.Fields<&MUI_click_CallFunction_String::param>();
  table.Operation<&MUI_click_CallFunction_String::Click>("Click");
  table.Operation<&MUI_click_CallFunction_String::SetParam>("SetParam");
}

void MUI_click_CallFunction_String::Click() {
  SendCall(param);
}

}  // namespace game
