/*
 * Click hands the object or component that param refers to over to the configured operation.
 */
#include "ui/buttons/spare/MUI_click_CallFunction_Object.h"

namespace game {

BEHAVIOUR_TABLE(MUI_click_CallFunction_Object) {
  table.Fields<&MUI_click_CallFunction_Object::param>();
  table.Operation<&MUI_click_CallFunction_Object::Click>("Click");
}

void MUI_click_CallFunction_Object::Click() {
  SendCall(param);
}

}  // namespace game
