/*
 * Click sends the stored number to the target, or nothing while the operation's name is empty.
 * Target, name and number can each be replaced by a message as well.
 */
#include "ui/buttons/MUI_click_CallFunction_Int.h"

namespace game {

BEHAVIOUR_TABLE(MUI_click_CallFunction_Int) {
  table.Fields<&MUI_click_CallFunction_Int::param>();
  table.Operation<&MUI_click_CallFunction_Int::Click>("Click");
  table.Operation<&MUI_click_CallFunction_Int::MUI_SetGameObject>("MUI_SetGameObject");
  table.Operation<&MUI_click_CallFunction_Int::MUI_SetFunction>("MUI_SetFunction");
  table.Operation<&MUI_click_CallFunction_Int::MUI_SetParam>("MUI_SetParam");
}

void MUI_click_CallFunction_Int::Click() {
  if (!functionToCall.empty()) SendCall(param);
}

}  // namespace game
