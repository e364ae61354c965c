/*
 * Writes the control sign and the translated name of one action into a line of the help.
 */
#include "flight/screens/ControlsHelpLine.h"

#include "core/services/Trl.h"
#include "flight/pad/ControllerInput.h"
#include "flight/pad/PadSign.h"
#include "graphics/Text3D.h"
#include "ui/common/Show.h"
#include "ui/scrolling/MUI_ClippedScroll.h"

namespace game {

BEHAVIOUR_TABLE(ControlsHelpLine) {
  table.Fields<&ControlsHelpLine::action, &ControlsHelpLine::actionDir, &ControlsHelpLine::sign,
               &ControlsHelpLine::actionName, &ControlsHelpLine::stripe>();
}

void ControlsHelpLine::UpdateText() {
  if (sign) sign->Show(ControllerInput::GetActionControlText(action, actionDir));
  // Direction 0 of FlyHorizontal stands for the whole stick and has a text of its own. Otherwise
  // the side extends the key: FlyVertical with -1 looks up "tAI_FlyVertical_Neg".
  const bool isWholeStick = action == eAction::FlyHorizontal && actionDir == 0;
  const char* const side = actionDir > 0 ? "_Pos" : actionDir < 0 ? "_Neg" : "";
  Write(actionName, Trl::Get(isWholeStick ? "tAI_Fly" : "tAI_" + engine::NameOf(action) + side));
  if (auto* const list = Object().GetUpwards<MUI_ClippedScroll>()) list->ContentsChanged();
}

}  // namespace game
