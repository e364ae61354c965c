/*
 * MUI_Input calls LongPress while the press lasts; an empty operation name sends nothing.
 */
#include "ui/buttons/MUI_LongPress_CallFunction.h"

namespace game {

BEHAVIOUR_TABLE(MUI_LongPress_CallFunction) {
  table.Fields<&MUI_LongPress_CallFunction::param>();
}

void MUI_LongPress_CallFunction::LongPress() {
  if (!functionToCall.empty()) SendCall(param);
}

}  // namespace game
