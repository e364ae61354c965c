/*
 * Sends a tap to `onClick` where one is set, and otherwise reports the node on this object, if
 * there is one, to the gesture handler.
 */
#include "editor/graph/canvas/LevelEditorClickable.h"

#include "editor/graph/canvas/LevelEditorGestureHandler.h"

namespace game {

BEHAVIOUR_TABLE(LevelEditorClickable) {
  table.Operation<&LevelEditorClickable::Click>("Click");
}

void LevelEditorClickable::Click() {
  if (onClick) return onClick(Object());
  if (auto* const node = Object().Get<LogicEditorNode>()) LevelEditorGestureHandler::UserSelect(*node);
}

}  // namespace game
