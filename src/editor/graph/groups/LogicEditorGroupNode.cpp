/*
 * Passes the moves of the node on to the hidden group and its members, so that the group opens
 * where the node was taken.
 */
#include "editor/graph/groups/LogicEditorGroupNode.h"

#include "editor/graph/canvas/SnapToGrid.h"
#include "editor/graph/groups/NodeGroup.h"

namespace game {

BEHAVIOUR_TABLE(LogicEditorGroupNode) {}

void LogicEditorGroupNode::OnMove(Vec3 position) {
  // The step is the difference to the old place, so it has to be taken before the node itself
  // moves.
  if (nodeGroup) nodeGroup->Move(Vec2(position - Place().LocalPosition()));
  Place().SetLocalPosition(position);
}

void LogicEditorGroupNode::OnLeave() {
  OnMove(SnapToGrid::Snap(Place().LocalPosition()));
  if (nodeGroup) nodeGroup->RoundOff();
}

void LogicEditorGroupNode::UpdateTitle() {
  kindTitle = nodeGroup ? nodeGroup->groupName : "";
  lookChanged(*this);
}

}  // namespace game
