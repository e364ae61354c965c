/*
 * Call runs the inherited Click, its check for a target included.
 */
#include "ui/buttons/spare/MUI_click_CallFunction_OpenUrl.h"

namespace game {

BEHAVIOUR_TABLE(MUI_click_CallFunction_OpenUrl) {
  table.Operation<&MUI_click_CallFunction_OpenUrl::Call>("Call");
}

}  // namespace game
