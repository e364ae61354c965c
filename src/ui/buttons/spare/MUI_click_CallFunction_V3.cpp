/*
 * Click sends the stored vector to the target, or nothing while the operation's name is empty.
 * Target, name and vector can each be replaced by a message.
 */
#include "ui/buttons/spare/MUI_click_CallFunction_V3.h"

namespace game {

BEHAVIOUR_TABLE(MUI_click_CallFunction_V3) {
  table.Fields<&MUI_click_CallFunction_V3::param>();
  table.Operation<&MUI_click_CallFunction_V3::Click>("Click");
  table.Operation<&MUI_click_CallFunction_V3::MUI_SetGameObject>("MUI_SetGameObject");
  table.Operation<&MUI_click_CallFunction_V3::MUI_SetFunction>("MUI_SetFunction");
  table.Operation<&MUI_click_CallFunction_V3::MUI_SetParam>("MUI_SetParam");
}

void MUI_click_CallFunction_V3::Click() {
  if (!functionToCall.empty()) SendCall(param);
}

}  // namespace game
