/*
 * Registers `Click` by name, so that a button can call it.
 */
#include "editor/graph/canvas/LogicEditorNodePopup.h"

namespace game {

BEHAVIOUR_TABLE(LogicEditorNodePopup) {
  table.Operation<&LogicEditorNodePopup::Click>("Click");
}

}  // namespace game
