/*
 * Hands the node on its object to the gesture handler as grabbed by the user; without a node
 * nothing happens.
 */
#include "editor/graph/canvas/spare/LevelEditorDragableLong.h"

#include "editor/graph/canvas/LevelEditorGestureHandler.h"

namespace game {

BEHAVIOUR_TABLE(LevelEditorDragableLong) {}

void LevelEditorDragableLong::LongPress() {
  if (auto* const node = Object().Get<LogicEditorNode>()) LevelEditorGestureHandler::UserGrab(*node);
}

}  // namespace game
