/*
 * Resizes a group by one handle, while the opposite sides stay where they are. OnSelect notes the
 * grip, and OnDrag and OnLeave turn the wanted place into a step for FitSize. After each step the
 * members are chosen anew by what lies in the rectangle.
 */
#include "editor/graph/groups/NodeGroupCorner.h"

#include "editor/graph/canvas/SnapToGrid.h"
#include "editor/graph/groups/NodeGroup.h"
#include "editor/graph/groups/NodeGroupUtility.h"
#include "editor/graph/model/LogicEditorManager.h"
#include "ui/common/MUI_Input.h"
#include "ui/scrolling/MUI_Scroll.h"

namespace game {

BEHAVIOUR_TABLE(NodeGroupCorner) {
  table.Fields<&NodeGroupCorner::group, &NodeGroupCorner::bounds>();
}

void NodeGroupCorner::SetPosition(Vec2 pos) {
  Place().SetLocalPosition({pos, -0.01f});
}

Vec2 NodeGroupCorner::OnCanvas() const {
  return group->GetChildPosition(Vec2(Place().LocalPosition()));
}

void NodeGroupCorner::FitSize(Vec2 delta) {
  const Vec2 size = group->GetSize();
  for (int axis = 0; axis < 2; ++axis) {
    // Multiplying by bounds makes an outward step positive on both axes. At a width of 3, pulling
    // a left handle 1 to the right would leave 2, so the step is cut to 0.2775 and the width
    // becomes 2.7225.
    if (size[axis] + bounds[axis] * delta[axis] < NodeGroup::kLeastSize)
      delta[axis] = (NodeGroup::kLeastSize - size[axis]) * bounds[axis];
  }
  // On an axis without a step the handles agree, so it does not matter which function is chosen
  // for it below.
  if (delta == Vec2(0)) return;
  SetPosition(Vec2(Place().LocalPosition()) + delta);
  constexpr NodeGroup::CornerFitFunc kLarger = [](float a, float b) { return std::max(a, b); };
  constexpr NodeGroup::CornerFitFunc kSmaller = [](float a, float b) { return std::min(a, b); };
  group->FitCornerSize(delta.x > 0 ? kLarger : kSmaller, delta.y > 0 ? kLarger : kSmaller);
}

void NodeGroupCorner::OnSelect() {
  grip = Vec2(LogicEditorManager::CalculatePosition(MUI_Input::dragStart)) - OnCanvas();
}

void NodeGroupCorner::OnBeginMove() {
  dragging = MUI_Scroll::Locked = true;
  NodeGroupUtility::SelectGroup(*group);
}

void NodeGroupCorner::OnDrag(Vec2) {
  FitSize(Vec2(LogicEditorManager::CalculatePosition(MUI_Input::dragStart)) - grip - OnCanvas());
  NodeGroupUtility::ProcessRangeSelection(*group);
}

void NodeGroupCorner::OnLeave() {
  if (!std::exchange(dragging, false)) return;
  MUI_Scroll::Locked = false;
  // The snap goes through FitSize as well, so the least size wins over the grid.
  FitSize(Vec2(SnapToGrid::Snap({OnCanvas(), 0})) - OnCanvas());
  NodeGroupUtility::ProcessRangeSelection(*group);
  // Comes after the range test, which marks nodes as they join.
  NodeGroupUtility::RemoveGroupSelection(*group);
  LogicEditorManager::AlterChange();
}

}  // namespace game
