/*
 * Click calls the configured operation without an argument; a missing target is logged here, as
 * SendCall would pass over it silently.
 */
#include "ui/buttons/MUI_click_CallFunction.h"

#include "base/Log.h"

namespace game {

BEHAVIOUR_TABLE(MUI_click_CallFunction) {
  table.Operation<&MUI_click_CallFunction::Click>("Click");
}

void MUI_click_CallFunction::Click() {
  if (!objectToCall) {
    engine::Log::Error(Object().GetName() + " - MUI:  no object to call");
    return;
  }
  SendCall();
}

}  // namespace game
