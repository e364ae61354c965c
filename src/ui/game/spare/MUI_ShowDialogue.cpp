/*
 * Opens its text in the dialogue box on a click, unless a dialogue is already on show.
 */
#include "ui/game/spare/MUI_ShowDialogue.h"

#include "mission/dialogue/Dialogue.h"

namespace game {

BEHAVIOUR_TABLE(MUI_ShowDialogue) {
  table.Fields<&MUI_ShowDialogue::text>();
  table.Operation<&MUI_ShowDialogue::Click>("Click");
}

void MUI_ShowDialogue::Click() {
  if (!Dialogue::IsVisible()) Dialogue::Show(text);
}

}  // namespace game
