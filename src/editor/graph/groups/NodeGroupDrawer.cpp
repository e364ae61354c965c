/*
 * Swaps the drawn edges of a group's members. On collapsing, their edges are hidden and those that
 * cross the border are drawn again; on expanding, they are drawn from the story's links. The
 * colliders are not updated during the loops, and the line data is refreshed once at the end.
 */
#include "editor/graph/groups/NodeGroupDrawer.h"

#include "editor/graph/edges/LogicNodeDrawer.h"
#include "editor/graph/groups/NodeGroup.h"

namespace game {

void NodeGroupDrawer::CollapseGroupNodes(const NodeGroup& group) {
  LogicNodeDrawer& drawer = *LogicNodeDrawer::instance;
  LogicNodeDrawer::DisableColliderUpdate(true);
  for (const Ref<LogicEditorNode>& member : group.nodes) {
    // Loops over a copy, as hiding and connecting change the edges while it runs.
    for (const EdgePtr& edge : std::vector(drawer.EdgesOf(*member))) {
      drawer.HideEdge(*edge);
      // Both ends of an inner edge have the same group, so it is hidden and not replaced.
      if (edge->from->nodeGroup != edge->to->nodeGroup) drawer.ConnectNodes(*edge->from, *edge->to, true, true);
    }
  }
  LogicNodeDrawer::DisableColliderUpdate(false);
  LogicNodeDrawer::UpdateLineMakerData();
}

void NodeGroupDrawer::ExpandGroupNodes(const NodeGroup& group) {
  LogicNodeDrawer& drawer = *LogicNodeDrawer::instance;
  LogicNodeDrawer::DisableColliderUpdate(true);
  for (const Ref<LogicEditorNode>& member : group.nodes) {
    for (const Node* const next : member->node->next) drawer.ConnectNodes(*member, *next->logicNode, true, true);
    // An inner link is already drawn from its first node: for A to B, A draws it as its next, and
    // B skips it here.
    for (const Node* const previous : member->node->prev)
      if (previous->logicNode->nodeGroup != &group) drawer.ConnectNodes(*previous->logicNode, *member, true, true);
  }
  LogicNodeDrawer::DisableColliderUpdate(false);
  LogicNodeDrawer::UpdateLineMakerData();
}

}  // namespace game
