/*
 * Drags a group by the point at which its bar was taken. OnSelect notes that point, OnBeginMove
 * locks scrolling and turns the line caps' collider off, OnDrag moves the group, and OnLeave
 * undoes both locks before the group settles in SnapBar.
 */
#include "editor/graph/groups/NodeGroupBar.h"

#include "editor/graph/edges/CombinedFreqLineCaps.h"
#include "editor/graph/edges/LogicNodeDrawer.h"
#include "editor/graph/groups/NodeGroup.h"
#include "editor/graph/model/LogicEditorManager.h"
#include "editor/inspectors/framework/LevelEditorInspector.h"
#include "ui/common/MUI_Input.h"
#include "ui/scrolling/MUI_Scroll.h"

namespace game {

BEHAVIOUR_TABLE(NodeGroupBar) {
  table.Fields<&NodeGroupBar::group>();
}

void NodeGroupBar::OnSelect() {
  grip = group->SetChildPosition(Vec2(LogicEditorManager::CalculatePosition(MUI_Input::dragStart)));
}

void NodeGroupBar::OnBeginMove() {
  dragging = MUI_Scroll::Locked = true;
  LevelEditorInspector::HideAll();  // the pop-up would stay behind
  LogicNodeDrawer::instance->capsMaker->ToggleCollider(false);
  LogicNodeDrawer::instance->NotePlaces(group->nodes);
}

void NodeGroupBar::OnDrag(Vec2) {
  const Vec2 pointer(LogicEditorManager::CalculatePosition(MUI_Input::dragStart));
  // The step is what still separates the held point from the pointer. With the grip at (1, 2) and
  // the middle at (3, 0), a pointer at (4.5, 2) moves the group by (0.5, 0).
  group->BarMoved(pointer - group->GetChildPosition(grip));
}

void NodeGroupBar::OnLeave() {
  // A press without a drag ends here too, and must neither snap the group nor record a change.
  if (!std::exchange(dragging, false)) return;
  MUI_Scroll::Locked = false;
  LogicNodeDrawer::instance->capsMaker->ToggleCollider(true);
  group->SnapBar();
}

}  // namespace game
