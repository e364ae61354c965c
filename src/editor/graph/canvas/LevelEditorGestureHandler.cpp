/*
 * Sorts presses on nodes into taps and drags and tells the listeners. A grab merely sets
 * `willMove`; `OnLateFrame` turns it into a move once the input reports a drag, then sends
 * `OnMove` until the finger lifts or the drag stops.
 */
#include "editor/graph/canvas/LevelEditorGestureHandler.h"

#include "physics/Physics.h"
#include "ui/common/MUI_Input.h"
#include "ui/scrolling/MUI_Scroll.h"

namespace game {

BEHAVIOUR_TABLE(LevelEditorGestureHandler) {}

void LevelEditorGestureHandler::OnCreate() {
  // These members are static and outlast the handler, so they are emptied before it adds its own
  // two listeners, which thereby run first.
  CurrentNode = CurrentMovable = nullptr;
  OnSelect.Clear();
  OnSelectMovable.Clear();
  OnBeginMove.Clear();
  OnMove.Clear();
  OnLeaveMovable.Clear();
  OnSelect.Add(this, [this](LogicEditorNode& node) {
    willMove = false;
    CurrentNode = node;
    node.OnSelect();
  });
  OnSelectMovable.Add(this, [this](IMovable& movable) {
    willMove = true;
    // Null for a movable that is no node, in which case `OnLateFrame` begins no move.
    CurrentNode = dynamic_cast<LogicEditorNode*>(&movable);
    movable.OnWillMove();
  });
}

void LevelEditorGestureHandler::UserSelect(LogicEditorNode& entity) {
  if (!CurrentMovable) OnSelect(entity);
}

void LevelEditorGestureHandler::UserGrab(LogicEditorNode& entity) {
  if (!CurrentMovable) OnSelectMovable(entity);
}

void LevelEditorGestureHandler::OnLateFrame() {
  const bool isReleased = MUI_Input::WasNowFingerUp();
  if (isReleased) ForgetReleasedNode();
  if (!MUI_Input::MUIObject) willMove = false;  // or the next drag, wherever it begins, would take the node along
  if (willMove && MUI_Input::drag) {
    willMove = false;
    CurrentMovable = CurrentNode;
    if (CurrentMovable) OnBeginMove(*CurrentMovable);
  }
  if (!CurrentMovable) return;
  if (isReleased || !MUI_Input::drag) return EndMove();  // a second finger ends it, too
  MUI_Scroll::Locked = true;
  OnMove(*CurrentMovable, MUI_Input::dragStart);
}

void LevelEditorGestureHandler::ForgetReleasedNode() {
  // Letting go after a drag keeps the node current; a tap beside the nodes clears it.
  if (MUI_Input::drag || MUI_Input::WasDragging()) return;
  engine::RayHit hit;
  const bool isOnNode =
      MUI_Input::FindUnder(Vec2(MUI_Input::GetFingerPosition()), hit) && hit.object->GetUpwards<LogicEditorNode>();
  if (!isOnNode) CurrentNode = nullptr;
}

void LevelEditorGestureHandler::EndMove() {
  MUI_Scroll::Locked = false;
  // The node may have gone during the drag, so the lock is lifted before this test and the
  // reference cleared after it.
  if (CurrentMovable->alive) {
    CurrentMovable->OnLeave();
    OnLeaveMovable(*CurrentMovable);
  }
  CurrentMovable = nullptr;
}

}  // namespace game
