/*
 * Copies a group with its nodes and the edges among them. CloneGroup creates the new group, clones
 * the members into it and then has the edges made, which relies on both groups listing their nodes
 * in the same order. Edges that lead out of the group are not copied.
 */
#include "editor/graph/groups/GroupCloning.h"

#include "editor/graph/edges/LogicNodeDrawer.h"
#include "editor/graph/groups/NodeGroup.h"
#include "editor/graph/groups/NodeGroupUtility.h"
#include "editor/graph/model/LogicEditorManager.h"
#include "logic/actions/story/A_Dialoque_Question.h"
#include "logic/actions/story/A_Node_Activate.h"

namespace game {
namespace {

// Gives the copy of an edge the meaning that the original has: yes, no, or the target of a switch.
void CopyMeaning(const LogicEditorNode& from, const LogicEditorNode& to, LogicEditorNode& copy, int copiedTarget) {
  if (const auto question = from.GetAction<A_Dialoque_Question>()) {
    const auto copied = copy.GetAction<A_Dialoque_Question>();
    if (question->activateNodeYes == to.id) copied->activateNodeYes = copiedTarget;
    if (question->activateNodeNo == to.id) copied->activateNodeNo = copiedTarget;
  }
  // No comparison is needed as for a question: whichever edge is copied, its target becomes the
  // one that is switched.
  if (const auto activation = copy.GetAction<A_Node_Activate>()) activation->id = copiedTarget;
}

}  // namespace

void GroupCloning::CloneGroup(const LogicEditorNode& groupNode, Vec3 pos) {
  if (!groupNode.nodeGroup) return;
  const NodeGroup& source = *groupNode.nodeGroup;
  // One shift serves the group and all members: from a group node at (2, 1) to pos (5, 1)
  // everything moves by (3, 0).
  const Vec2 way(pos - groupNode.Place().LocalPosition());
  NodeGroup& copy = NodeGroupUtility::Create(true);
  copy.SetPosition(source.GetPosition() + way);
  copy.SetSize(source.GetSize());
  for (const Ref<LogicEditorNode>& member : source.nodes)
    copy.Add(LogicEditorManager::instance->CloneNode(*member, {Vec2(member->Place().LocalPosition()) + way, 0}));
  CloneInternalGroupConnections(source, copy);
  // Collapsed last, when members and edges are complete.
  NodeGroupUtility::Collapse(copy);
}

void GroupCloning::CloneInternalGroupConnections(const NodeGroup& source, const NodeGroup& destGroup) {
  LogicNodeDrawer::DisableColliderUpdate(true);
  for (size_t i = 0; i < source.nodes.size(); ++i) {
    for (const Node* const next : source.nodes[i]->node->next) {
      const auto member = std::ranges::find(source.nodes, next->logicNode);
      if (member == source.nodes.end()) continue;
      // The position of a member in the source finds its copy: the third node there stands for the
      // third one here.
      LogicEditorNode& target = *destGroup.nodes[size_t(member - source.nodes.begin())];
      // The meaning is copied first, so the copied node already names its new target when the edge
      // is made.
      CopyMeaning(*source.nodes[i], **member, *destGroup.nodes[i], target.id);
      LogicNodeDrawer::instance->ConnectNodes(*destGroup.nodes[i], target, false, false);
    }
  }
  LogicNodeDrawer::DisableColliderUpdate(false);
  // Shows all new edges with one update after the batch.
  LogicNodeDrawer::UpdateLineMakerData();
}

}  // namespace game
