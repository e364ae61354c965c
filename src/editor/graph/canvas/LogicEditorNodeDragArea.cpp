/*
 * Turns a drag from a node's rim into an edge. The drawer's `DragMoveAreaNode` serves as its loose
 * end: it is connected when the drag begins, follows the pointer, and is cut off again before the
 * drop makes a lasting connection. `dragging` ties the steps together, so a drag that was refused
 * at its start moves and drops nothing.
 */
#include "editor/graph/canvas/LogicEditorNodeDragArea.h"

#include "core/services/Trl.h"
#include "editor/graph/canvas/LevelEditorGestureHandler.h"
#include "editor/graph/edges/CombinedFreqLineMaker.h"
#include "editor/graph/edges/LogicNodeDrawer.h"
#include "editor/graph/model/LogicEditorManager.h"
#include "editor/inspectors/framework/LevelEditorAlert.h"
#include "logic/actions/story/A_Dialoque_Question.h"
#include "ui/common/MUI_Input.h"
#include "ui/scrolling/MUI_Scroll.h"

namespace game {

BEHAVIOUR_TABLE(LogicEditorNodeDragArea) {
  table.Operation<&LogicEditorNodeDragArea::Click>("Click");
}

void LogicEditorNodeDragArea::Click() {
  if (node && !MUI_Input::drag && !MUI_Input::WasDragging()) LevelEditorGestureHandler::UserSelect(*node);
}

void LogicEditorNodeDragArea::OnBeginMove() {
  if (!node) return;
  LevelEditorInspector::HideAll();
  // Returns before `dragging` is set, so the rest of this gesture has no effect.
  if (node->GetAction<A_Dialoque_Question>())
    return LevelEditorAlert::ShowMessage(Trl::Get("tNodeExceptionDialogQuestion"));
  LogicNodeDrawer::VisibleConnectNodes(*node, *LogicNodeDrawer::DragMoveAreaNode);
  LogicNodeDrawer::SetCapsAddMode(true);
  dragging = MUI_Scroll::Locked = true;
}

void LogicEditorNodeDragArea::OnDrag(Vec2) {
  if (!dragging) return;
  LogicEditorNode& end = *LogicNodeDrawer::DragMoveAreaNode;
  // `dragStart` is in pixels of the screen and has to become a place on the canvas.
  end.Place().SetLocalPosition(LogicEditorManager::CalculatePosition(MUI_Input::dragStart));
  LogicNodeDrawer::UpdateLinesToNode(end);
  LogicNodeDrawer::instance->lineMaker->ApplyMove();
}

void LogicEditorNodeDragArea::OnLeave() {
  // Clears the flag while testing it, so a second call finds nothing to end.
  if (!std::exchange(dragging, false)) return;
  MUI_Scroll::Locked = false;
  LogicNodeDrawer::BreakVisibleConnections(*LogicNodeDrawer::DragMoveAreaNode);
  LogicNodeDrawer::SetCapsAddMode(false);
  if (MUI_Input::lastUpMUIObject && node->alive) DropOn(*MUI_Input::lastUpMUIObject);
}

void LogicEditorNodeDragArea::DropOn(const SceneObject& target) {
  if (auto* const other = target.GetUpwards<LogicEditorNode>()) {
    // A drop on the node's own body or rim ends here without an edge.
    if (node != other) LogicEditorManager::ConnectNodes(*node, *other);
    return;
  }
  if (!LogicNodeDrawer::IsCapsObject(&target)) return;
  try {
    LogicNodeDrawer::CapNodeConnect(*node, MUI_Input::hitIndexMUI);
    // Reached when the connection was not refused; a refusal throws past it, and its description
    // is the key of the message shown.
    LogicEditorManager::AlterChange();
  } catch (const ConnectionException& refusal) {
    LevelEditorAlert::ShowMessage(Trl::Get(refusal.description));
  }
}

}  // namespace game
