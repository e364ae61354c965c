/*
 * The name is read at each click, so a renamed object hands over its new name.
 */
#include "ui/buttons/MUI_click_CallFunction_SelfName.h"

namespace game {

BEHAVIOUR_TABLE(MUI_click_CallFunction_SelfName) {
  table.Operation<&MUI_click_CallFunction_SelfName::Click>("Click");
}

void MUI_click_CallFunction_SelfName::Click() {
  SendCall(Object().GetName());
}

}  // namespace game
