/*
 * Show takes the node out of the passed entity and opens it.
 */
#include "editor/inspectors/lists/LE_LI_Empty.h"

#include "editor/graph/model/LogicEditorNode.h"

namespace game {

BEHAVIOUR_TABLE(LE_LI_Empty) {}

void LE_LI_Empty::Show(Passed entity) {
  Open(entity.As<LogicEditorNode*>());
}

}  // namespace game
