// Making and removing edges, and the rules for it. Their looks and their movement are in LogicNodeDrawerLooks.cpp.
#include "editor/graph/edges/LogicNodeDrawer.h"

#include <ranges>

#include "editor/graph/canvas/LevelEditorGestureHandler.h"
#include "editor/graph/canvas/LogicEditorNodePool.h"
#include "editor/graph/edges/CombinedFreqLineCaps.h"
#include "editor/graph/edges/CombinedFreqLineMaker.h"
#include "editor/graph/groups/LogicEditorGroupNode.h"
#include "editor/graph/groups/NodeGroup.h"
#include "editor/graph/model/LogicEditorManager.h"
#include "editor/graph/model/PathValidator.h"
#include "logic/actions/story/A_BeginChapter.h"
#include "logic/actions/story/A_Dialoque_Question.h"
#include "logic/actions/story/A_EndChapter.h"
#include "logic/actions/story/A_Node_Activate.h"

namespace game {

BEHAVIOUR_TABLE(LogicNodeDrawer) {}

namespace {

// The node itself, or that of the collapsed group that hides it.
LogicEditorNode& ShownAs(LogicEditorNode& node) {
  return node.nodeGroup && node.nodeGroup->editorNode ? *node.nodeGroup->editorNode : node;
}

bool Lists(const std::vector<Node*>& list, const LogicEditorNode& node) {
  return std::ranges::find(list, node.node.get()) != list.end();
}

}  // namespace

void LogicNodeDrawer::OnCreate() {
  instance = this;
  LevelEditorGestureHandler::OnBeginMove.Add(this, &LogicNodeDrawer::BeginNodeMovement);
  LevelEditorGestureHandler::OnMove.Add(this, &LogicNodeDrawer::ProcessNodeMovement);
  LevelEditorGestureHandler::OnLeaveMovable.Add(this, &LogicNodeDrawer::UpdateNodesOnLeave);
  LogicEditorManager::graphChanged.Add(this, &LogicNodeDrawer::UpdateAllLines);
  SetCapsAddMode(false);
  DragMoveAreaNode = SceneObject::Create("Drag end", &Object()).Add<LogicEditorNode>();
  // Keeps the drag node apart from the other nodes by its id, which CheckConnection compares.
  DragMoveAreaNode->id = INT_MAX;
  SetupNode(*DragMoveAreaNode);
}

void LogicNodeDrawer::Clear() {
  nodes.clear();
  nodeEdges.clear();
  edgeOfMeshIndex.clear();
  groupMovingNodes.clear();
  places.clear();
  MarkForRemoval(nullptr);
  lineMaker->Clear();
  capsMaker->Clear();
  disableColliderUpdate = false;
  // The drag node lost its entry with the rest and has to be entered again to count among the
  // nodes.
  if (DragMoveAreaNode) SetupNode(*DragMoveAreaNode);
}

LogicEditorNode& LogicNodeDrawer::CreateNode(LogicEditorNode::Type type, Vec3 position) {
  LogicEditorNode& node = LogicEditorNodePool::Get(type);
  node.Place().SetLocalPosition(position);
  node.CreateModel(type);
  SetupNode(node);
  return node;
}

void LogicNodeDrawer::SetupNode(LogicEditorNode& node) {
  // A node that is known already gets an empty list of edges, but no second place in nodes.
  if (nodeEdges.insert_or_assign(&node, std::vector<EdgePtr>()).second) nodes.emplace_back(node);
}

void LogicNodeDrawer::RemoveNode(LogicEditorNode& node) {
  const bool isGroupNode = !node.node;
  // Edges go first: removing one looks up nodeEdges by its nodes, which would create the erased
  // entry again.
  BreakAllConnections(node);
  nodeEdges.erase(&node);
  std::erase(nodes, Ref(node));
  LogicEditorNodePool::Return(node);
  if (!isGroupNode && !disableColliderUpdate) RecolorEdges();
}

// Edges are listed under the node that shows them, which for a node in a collapsed group is the
// group's. The list is the live one: whoever removes edges while going through it needs a copy.
const std::vector<EdgePtr>& LogicNodeDrawer::EdgesOf(const LogicEditorNode& node) const {
  static const std::vector<EdgePtr> none;
  const auto found = nodeEdges.find(&node);
  return found == nodeEdges.end() ? none : found->second;
}

int LogicNodeDrawer::FindConnectingEdgeIndex(const LogicEditorNode& source, const LogicEditorNode& target) const {
  for (const EdgePtr& edge : EdgesOf(source) | std::views::reverse)
    if (edge->from == &source && edge->to == &target) return edge->idx;
  return -1;
}

bool LogicNodeDrawer::AreConnected(const LogicEditorNode& source, const LogicEditorNode& target) {
  return source.node && (Lists(source.node->next, target) || Lists(source.node->prev, target));
}

int LogicNodeDrawer::CountConnectingNodes(const LogicEditorNode& node) {
  return node.node ? int(node.node->next.size()) : 0;
}

int LogicNodeDrawer::CountConnectingNodes(const LogicEditorNode& node, Node::Type type) {
  return node.node ? int(std::ranges::count(node.node->next, type, &Node::type)) : 0;
}

Node::Type LogicNodeDrawer::GetConnectingType(const LogicEditorNode& node) {
  return CountConnectingNodes(node) > 0 ? node.node->next.back()->type : Node::Type::Action;
}

// Throws with the key of a text when source must not lead to target, and changes nothing. The
// rules down to the one for chapters hold for any source; the last two limit how many nodes may
// follow, from which conditions and questions are exempt.
void LogicNodeDrawer::CheckConnection(const LogicEditorNode& source, const LogicEditorNode& target) const {
  if (source.id == target.id) throw ConnectionException("tNodeExceptionConnected");
  if (dynamic_cast<const LogicEditorGroupNode*>(&target)) throw ConnectionException("tNodeExceptionGroupNode");
  if (AreConnected(source, target)) throw ConnectionException("tNodeExceptionConnected");
  if (LogicEditorManager::IsInitialNode(target)) throw ConnectionException("tNodeExceptionEditPrimary");
  if (target.GetAction<A_BeginChapter>() && !source.GetAction<A_EndChapter>())
    throw ConnectionException("tNodeExceptionBeginChapter");
  if (!source.node || source.node->type == Node::Type::Condition || source.GetAction<A_Dialoque_Question>()) return;
  if (source.GetAction<A_Node_Activate>() && CountConnectingNodes(source) > 0)
    throw ConnectionException("tNodeExceptionSingle");
  // Apart from A_Node_Activate, an action may be followed by any number of conditions but by one
  // action at most: after one action and two conditions, a third condition passes and a second
  // action throws.
  if (target.node && target.node->type == Node::Type::Action && CountConnectingNodes(source, Node::Type::Action) > 0)
    throw ConnectionException("tNodeExceptionSingle");
}

EdgePtr LogicNodeDrawer::ConnectNodes(LogicEditorNode& source, LogicEditorNode& target, bool isInitialization,
                                      bool skipLogicalConnection) {
  if (!disableColliderUpdate && !isInitialization) CheckConnection(source, target);
  if (!skipLogicalConnection && source.node && target.node) {
    Node::Link(*source.node, *target.node);
    PathValidator::rootSynced = false;
  }
  const EdgePtr edge = AddEdge(source, target);
  // While the flag is set the edge is added, but the steps below are left out, as is the check
  // above.
  if (disableColliderUpdate) return edge;
  UpdateLineMakerData();
  if (!skipLogicalConnection) RecolorEdges();
  return edge;
}

// Line, cap and entry in edgeOfMeshIndex are added together and must stay in step, as one number
// serves as the index of all three.
EdgePtr LogicNodeDrawer::AddEdge(LogicEditorNode& source, LogicEditorNode& target) {
  const int slot = lineMaker->AddLine(Vec2(0), Vec2(0));
  capsMaker->Add(Vec2(0));
  const auto edge = std::make_shared<Edge>(Edge{slot, source, target, ShownAs(source), ShownAs(target)});
  edgeOfMeshIndex.push_back(edge);
  nodeEdges[edge->shownFrom.Get()].push_back(edge);
  // An edge between two nodes of one collapsed group has the same shown node at both ends and is
  // listed once.
  if (edge->shownTo != edge->shownFrom) nodeEdges[edge->shownTo.Get()].push_back(edge);
  PlaceEdge(*edge);
  SetEdgeColor(slot, ColorOf(*edge));
  return edge;
}

void LogicNodeDrawer::RemoveEdgeOfIndex(int selectedEdge, bool removeNodeConnections) {
  // Also catches the -1 that FindConnectingEdgeIndex returns when there is no edge.
  if (selectedEdge < 0 || selectedEdge >= int(edgeOfMeshIndex.size())) return;
  const EdgePtr edge = edgeOfMeshIndex[size_t(selectedEdge)];
  if (removeNodeConnections) Disconnect(*edge->from, *edge->to);
  if (edge == markedEdge) MarkForRemoval(nullptr);
  lineMaker->RemoveLine(selectedEdge);
  capsMaker->Remove(selectedEdge);
  edgeOfMeshIndex.erase(edgeOfMeshIndex.begin() + selectedEdge);
  // Slots behind the removed one go down by one: when 2 is taken from 0 to 4, the former 3 and 4
  // become 2 and 3.
  for (const EdgePtr& later : edgeOfMeshIndex | std::views::drop(selectedEdge)) --later->idx;
  std::erase(nodeEdges[edge->shownFrom.Get()], edge);
  std::erase(nodeEdges[edge->shownTo.Get()], edge);
  if (!disableColliderUpdate) UpdateLineMakerData();
}

void LogicNodeDrawer::Disconnect(LogicEditorNode& from, LogicEditorNode& to) {
  if (!from.node || !to.node) return;
  Node::Unlink(*from.node, *to.node);
  SpecialCaseEdgeRemove(from, to);
  PathValidator::rootSynced = false;
}

// An action must not go on naming a node that it no longer leads to.
void LogicNodeDrawer::SpecialCaseEdgeRemove(LogicEditorNode& from, const LogicEditorNode& to) {
  // For a `to` with the id 7, an activateNodeYes of 7 becomes 0, while an activateNodeNo of 9
  // stays.
  const auto forget = [&to](int& target) {
    if (target == to.id) target = 0;
  };
  if (const auto question = from.GetAction<A_Dialoque_Question>()) {
    forget(question->activateNodeYes);
    forget(question->activateNodeNo);
  }
  if (const auto activation = from.GetAction<A_Node_Activate>()) forget(activation->id);
}

void LogicNodeDrawer::RemoveEdgesOf(const LogicEditorNode& node) {
  // The reference follows the list as it shrinks, so HideEdge has to take the edge off it, or the
  // loop would not end.
  const std::vector<EdgePtr>& edges = EdgesOf(node);
  while (!edges.empty()) HideEdge(*edges.back());
}

// Hiding the drawn edges leaves the links of the model, so these are cut one by one afterwards. A
// group's node has no model and is done after the first step.
void LogicNodeDrawer::BreakAllConnections(LogicEditorNode& node) {
  RemoveEdgesOf(node);
  if (!node.node) return;
  while (!node.node->next.empty()) Disconnect(node, *node.node->next.back()->logicNode);
  while (!node.node->prev.empty()) Disconnect(*node.node->prev.back()->logicNode, node);
}

void LogicNodeDrawer::RemoveConnectingNodes(LogicEditorNode& node) {
  // Goes through a copy, as each removal shortens the list. The slot is read from the edge at that
  // moment, since earlier removals may have shifted it.
  for (const EdgePtr& edge : std::vector(EdgesOf(node)))
    if (edge->from == &node) RemoveEdgeOfIndex(edge->idx, true);
  RecolorEdges();
}

// Whether the connection is allowed is asked when it is dropped: a switch that has its target may get another one.
EdgePtr LogicNodeDrawer::VisibleConnectNodes(LogicEditorNode& source, LogicEditorNode& target) {
  return instance ? instance->ConnectNodes(source, target, true, true) : nullptr;
}

void LogicNodeDrawer::BreakVisibleConnections(LogicEditorNode& node) {
  if (instance) instance->RemoveEdgesOf(node);
}

EdgePtr LogicNodeDrawer::EdgeOfTriangle(int triangle) const {
  // A cap is a square of two triangles, so triangles 6 and 7 both belong to slot 3.
  const bool exists = triangle >= 0 && triangle / 2 < int(edgeOfMeshIndex.size());
  return exists ? edgeOfMeshIndex[size_t(triangle / 2)] : nullptr;
}

// Puts node into the edge that was hit, so that `before` leads to node and node to `after`.
void LogicNodeDrawer::CapNodeConnect(LogicEditorNode& node, int hitTriangle) {
  const EdgePtr edge = instance ? instance->EdgeOfTriangle(hitTriangle) : nullptr;
  if (!edge) return;
  LogicEditorNode &before = *edge->from, &after = *edge->to;
  // Removing a link and making it anew may change the order of next, so the order is kept for the
  // case of a refusal.
  const std::vector<Node*> order = before.node->next;
  // Has to go before the checks, or the old link would count against a source that may have one
  // follower.
  instance->RemoveEdgeOfIndex(edge->idx, true);
  try {
    // Both halves are checked before either is made, lest a refused second one leave `before` and
    // node linked.
    instance->CheckConnection(before, node);
    instance->CheckConnection(node, after);
  } catch (const ConnectionException&) {
    instance->ConnectNodes(before, after, true, false);  // unchecked: the rules would not allow all that was loaded
    before.node->next = order;
    throw;
  }
  if (const auto activation = node.GetAction<A_Node_Activate>()) activation->id = after.id;
  instance->ConnectNodes(before, node, false, false);
  instance->ConnectNodes(node, after, false, false);
}

// Just sets the flag: turning updates on again does not make up for those left out meanwhile.
void LogicNodeDrawer::DisableColliderUpdate(bool disable) {
  if (instance) instance->disableColliderUpdate = disable;
}

}  // namespace game
