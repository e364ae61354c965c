/*
 * Hands a press on a node to the gesture handler, which moves the node once the press becomes a
 * drag.
 */
#include "editor/graph/canvas/LevelEditorDragable.h"

#include "editor/graph/canvas/LevelEditorGestureHandler.h"

namespace game {

BEHAVIOUR_TABLE(LevelEditorDragable) {}

void LevelEditorDragable::OnSelect() {
  if (auto* const node = Object().Get<LogicEditorNode>()) LevelEditorGestureHandler::UserGrab(*node);
}

}  // namespace game
