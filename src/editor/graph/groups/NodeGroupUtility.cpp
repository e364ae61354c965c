/*
 * Keeps the list of groups and decides which nodes belong to them, mostly by whether a node's
 * middle lies far enough inside the rectangle. Load makes the groups from their records, and
 * InitNodeGroups adds the members and collapses groups, so it has to run once the nodes exist. A
 * new group is held in creatingGroup, outside the list, until DoneSelection adds it or
 * CancelSelection gives it up. Gesture events drive the rest: nodes join and leave open groups as
 * they are dragged, and ProcessLeaveNode settles them when they are dropped.
 */
#include "editor/graph/groups/NodeGroupUtility.h"

#include "base/Numbers.h"
#include "base/Text.h"
#include "core/services/Trl.h"
#include "editor/graph/canvas/LevelEditorGestureHandler.h"
#include "editor/graph/canvas/LogicEditorNodePopupInspector.h"
#include "editor/graph/canvas/SnapToGrid.h"
#include "editor/graph/edges/LogicNodeDrawer.h"
#include "editor/graph/groups/LogicEditorGroupNode.h"
#include "editor/graph/groups/LogicEditorGroupPool.h"
#include "editor/graph/groups/NodeGroup.h"
#include "editor/graph/groups/NodeGroupBar.h"
#include "editor/graph/groups/NodeGroupDrawer.h"
#include "editor/graph/model/LogicEditorManager.h"
#include "graphics/MeshRenderer.h"
#include "ui/buttons/MUI_click_Effect.h"
#include "ui/layout/MUI_update_SliceCornersNoAlloc.h"

namespace game {

BEHAVIOUR_TABLE(NodeGroupUtility) {}

namespace {

constexpr float kBorderMargin = 2.475f;  // no node rests within a quarter of it from a group's side

Vec2 PlaceOnCanvas(const LogicEditorNode& node) {
  return Vec2(node.Place().LocalPosition());
}

// A collapsed group holds nothing by this test, so using it on one would turn all its members out.
bool Holds(const NodeGroup& group, const LogicEditorNode& node) {
  return NodeGroupUtility::IsWithinGroupRange(PlaceOnCanvas(node), group, NodeGroup::nodeMargin, true);
}

// Members are written as their places in the node list, such as "0;2;5". They mean the same nodes
// after loading only if that list keeps its order.
std::string ListMembers(const NodeGroup& group) {
  const LogicEditorManager::NodeList& nodes = LogicEditorManager::GetNodes();
  std::vector<std::string> places;
  for (size_t i = 0; i < nodes.size(); ++i)
    if (nodes[i]->nodeGroup == &group) places.push_back(engine::ToText(int(i)));
  return engine::Join(places, ";");
}

void AddListedMembers(NodeGroup& group, std::string_view list) {
  const LogicEditorManager::NodeList& nodes = LogicEditorManager::GetNodes();
  // An entry that is no number becomes -1 and is skipped, like one past the end. A node named by
  // two groups stays with the first, as Add leaves a node alone that has a group.
  for (const std::string_view entry : engine::Split(list, ';'))
    if (const int place = engine::IntOr(entry, -1); place >= 0 && place < int(nodes.size()))
      group.Add(*nodes[size_t(place)]);
}

// The node must not be in another group: Add would decline it, but the mark would be set all the
// same. Whoever calls this has to see that the mark is taken off later.
void JoinGroup(NodeGroup& group, LogicEditorNode& node) {
  group.Add(node);
  node.SetSelection(LogicEditorNode::SelectType::Group);
}

void LeaveGroup(NodeGroup& group, LogicEditorNode& node) {
  group.Remove(node);
  node.SetSelection(LogicEditorNode::SelectType::Default);
}

}  // namespace

void NodeGroupUtility::OnCreate() {
  instance = this;
  groups.clear();
  LogicEditorNode::nodeMoved.Add(this, &NodeGroupUtility::ProcessNodeMovement);
  LevelEditorGestureHandler::OnSelectMovable.Add(this, &NodeGroupUtility::SetInitialPosition);
  LevelEditorGestureHandler::OnLeaveMovable.Add(this, &NodeGroupUtility::ProcessLeaveNode);
  popupInspector->onEnable = {this, &NodeGroupUtility::ShowGroupArea};
  popupInspector->onDisable = {this, &NodeGroupUtility::HideGroupArea};
}

void NodeGroupUtility::OnDestroy() {
  Clear(true);
}

void NodeGroupUtility::Clear(bool gameExitCode) {
  const std::vector<Ref<NodeGroup>> all = std::exchange(groups, {});
  listedMembers.clear();
  // On leaving the game the lists are emptied and no scene object is touched.
  if (gameExitCode || !instance) return;
  // A group that is still being made is not in the list, so it is given up separately.
  instance->CancelSelection();
  instance->newMovedNodes.clear();
  for (const Ref<NodeGroup>& group : all) {
    // Dispose forgets the group node, so it has to leave the canvas first.
    if (group->editorNode) LogicEditorManager::RemoveVisibleNode(*group->editorNode);
    group->Dispose();
  }
}

std::string NodeGroupUtility::GetSave() {
  std::vector<std::string> records;
  // Either all records list their members or none does, because InitNodeGroups goes by places only
  // when it finds no list at all.
  const bool listsMembers = !DoPlacesTellMembers();
  for (const Ref<NodeGroup>& group : groups)
    records.push_back(listsMembers ? group->GetSave() + "|" + ListMembers(*group) : group->GetSave());
  return engine::Join(records, "@");
}

// Runs the same search that loading would, and compares its result with the true groups. Where two
// groups overlap, GroupAt returns the first in the list, so a member of the second that lies in
// both makes the lists necessary.
bool NodeGroupUtility::DoPlacesTellMembers() {
  return std::ranges::all_of(LogicEditorManager::GetNodes(), [](const Ref<LogicEditorNode>& node) {
    return node->nodeGroup.Get() == GroupAt(PlaceOnCanvas(*node), false);
  });
}

void NodeGroupUtility::Load(std::string_view save) {
  Clear();
  if (save.empty() || !instance) return;
  for (const std::string_view record : engine::Split(save, '@')) {
    NodeGroup& group = LogicEditorGroupPool::Get();
    if (!group.Load(record)) {
      group.Dispose();
      continue;
    }
    constexpr size_t kMembersField = 3;
    const std::vector<std::string_view> fields = engine::Split(record, '|');
    // This list and groups grow together, and a refused record adds to neither, so the same index
    // means the same group in both.
    listedMembers.emplace_back(fields.size() > kMembersField ? std::optional(fields[kMembersField]) : std::nullopt);
    groups.emplace_back(group);
    group.Object().SetActive(!group.collapsed);
  }
}

void NodeGroupUtility::InitNodeGroups() {
  // The lists are matched to the groups by index, so no group may be added or removed between Load
  // and this call.
  const auto lists = std::exchange(listedMembers, {});
  for (size_t i = 0; i < lists.size(); ++i)
    if (lists[i]) AddListedMembers(*groups[i], *lists[i]);
  if (std::ranges::none_of(lists, [](const auto& list) { return list.has_value(); })) {
    // Collapsed groups are searched as well, since their members lie hidden within the rectangle.
    for (const Ref<LogicEditorNode>& node : LogicEditorManager::GetNodes())
      if (NodeGroup* const group = GroupAt(PlaceOnCanvas(*node), false)) group->Add(*node);
  }
  CollapseLoadedGroups();
}

void NodeGroupUtility::CollapseLoadedGroups() {
  for (const Ref<NodeGroup>& group : groups)
    if (group->collapsed) Collapse(*group);
}

// The margin is four times the distance from each side, and a negative one widens the range. With
// a width of 6 and a margin of 2.75, half the range is 3 - 0.6875 = 2.3125, so a node 2.4 from the
// middle is outside.
bool NodeGroupUtility::IsWithinGroupRange(Vec2 position, const NodeGroup& group, float margin,
                                          bool checkWithinCollapsed) {
  if (checkWithinCollapsed && group.collapsed) return false;
  const Vec2 distance = glm::abs(position - group.GetPosition()), half = group.GetSize() / 2.0f - margin / 4;
  return distance.x < half.x && distance.y < half.y;
}

// A band along all sides, 0.61875 wide both inwards and outwards. At a width of 6 it runs from
// 2.38125 to 3.61875 from the middle.
bool NodeGroupUtility::IsOnEdge(Vec2 position, const NodeGroup& group) {
  return IsWithinGroupRange(position, group, -kBorderMargin, true) &&
         !IsWithinGroupRange(position, group, kBorderMargin, true);
}

bool NodeGroupUtility::IsOnBar(Vec2 position, const NodeGroup& group) {
  const Vec2 half = group.GetSize() / 2.0f;
  const Vec2 distance = glm::abs(position - group.GetPosition() - Vec2(0, half.y));
  return distance.x < half.x + kBorderMargin / 4 && distance.y < NodeGroupBar::height / 2 + kBorderMargin / 4;
}

NodeGroup* NodeGroupUtility::GroupAt(Vec2 position, bool checkWithinCollapsed) {
  for (const Ref<NodeGroup>& group : groups)
    if (IsWithinGroupRange(position, *group, NodeGroup::nodeMargin, checkWithinCollapsed)) return group.Get();
  return nullptr;
}

void NodeGroupUtility::CheckNodeWithinGroup(LogicEditorNode& node) {
  if (NodeGroup* const group = GroupAt(PlaceOnCanvas(node), true)) group->Add(node);
}

// The number in the title is one more than the groups in the list, so with two of them the new one
// is number 3. An unregistered group is neither saved nor found by GroupAt.
NodeGroup& NodeGroupUtility::Create(bool doRegister) {
  NodeGroup& group = LogicEditorGroupPool::Get();
  group.SetTitle(fmt::format("{} {}", Trl::Get("tGroup"), groups.size() + 1));
  if (doRegister) groups.emplace_back(group);
  return group;
}

void NodeGroupUtility::RemoveGroup(NodeGroup& group) {
  std::erase(groups, Ref(group));
  group.Dispose();
}

void NodeGroupUtility::DestroyGroup(NodeGroup& group) {
  // The loop below takes the last member until none is left, so it relies on RemoveNode also
  // taking the node out of its group.
  LogicNodeDrawer::DisableColliderUpdate(true);
  while (!group.nodes.empty()) LogicEditorManager::RemoveNode(*group.nodes.back());
  LogicNodeDrawer::DisableColliderUpdate(false);
  RemoveGroup(group);
}

void NodeGroupUtility::Collapse(NodeGroup& group) {
  // A group that has its node is collapsed already; a second node would leave the first without an
  // owner.
  if (group.editorNode) return;
  group.collapsed = true;
  group.Object().SetActive(false);
  for (const Ref<LogicEditorNode>& member : group.nodes) member->ToggleVisibility(false);
  LogicEditorNode& node =
      LogicNodeDrawer::instance->CreateNode(LogicEditorNode::Type::Group, SnapToGrid::Snap({group.GetPosition(), 0}));
  node.id = LogicEditorGroupNode::kId;
  // Has to be set before UpdateTitle, which reads the name from the group. The edges come last, as
  // those that cross the border are then drawn to the group node.
  node.nodeGroup = group;
  node.UpdateTitle();
  group.editorNode = static_cast<LogicEditorGroupNode&>(node);
  NodeGroupDrawer::CollapseGroupNodes(group);
}

// Only nodes of other groups and loose ones count. The collapsed state is ignored, because this is
// asked about a group that is still collapsed.
bool NodeGroupUtility::IsPlaceTaken(const NodeGroup& group) {
  return std::ranges::any_of(LogicEditorManager::GetNodes(), [&group](const Ref<LogicEditorNode>& node) {
    return node->nodeGroup != &group && IsWithinGroupRange(PlaceOnCanvas(*node), group, 0, false);
  });
}

bool NodeGroupUtility::Expand(NodeGroup& group) {
  if (!group.editorNode || IsPlaceTaken(group)) return false;
  group.collapsed = false;
  group.Object().SetActive(true);
  for (const Ref<LogicEditorNode>& member : group.nodes) member->ToggleVisibility(true);
  // The reference is cleared before the node goes, and both happen before the edges are drawn, so
  // that these lead to the members again.
  LogicEditorManager::RemoveVisibleNode(*std::exchange(group.editorNode, nullptr));
  NodeGroupDrawer::ExpandGroupNodes(group);
  LogicNodeDrawer::RecolorEdges();
  return true;
}

// Shows where the group of the current node would open. The material tells beforehand whether
// Expand would refuse, as both ask IsPlaceTaken.
void NodeGroupUtility::ShowGroupArea() {
  const auto* const node = dynamic_cast<LogicEditorGroupNode*>(LogicEditorManager::CurrentNode.Get());
  if (!node || !node->nodeGroup) return HideGroupArea();
  const NodeGroup& group = *node->nodeGroup;
  nodeArea->Place().SetLocalPosition({group.GetPosition(), nodeArea->Place().LocalPosition().z});
  nodeArea->Place().SetLocalScale({group.GetSize(), 1});
  nodeArea->Object().Get<MUI_update_SliceCornersNoAlloc>()->Calculate();
  nodeArea->SetMaterial(IsPlaceTaken(group) ? areaInvalid : areaValid);
  nodeArea->Object().SetActive(true);
}

void NodeGroupUtility::HideGroupArea() {
  if (nodeArea) nodeArea->Object().SetActive(false);
}

void NodeGroupUtility::SelectGroup(const NodeGroup& group) {
  for (const Ref<LogicEditorNode>& member : group.nodes) member->SetSelection(LogicEditorNode::SelectType::Group);
}

void NodeGroupUtility::RemoveGroupSelection(const NodeGroup& group) {
  for (const Ref<LogicEditorNode>& member : group.nodes) member->SetSelection(LogicEditorNode::SelectType::Default);
}

void NodeGroupUtility::ProcessRangeSelection(NodeGroup& group) {
  // Goes over all nodes instead of the group's own list, which changes as nodes join and leave.
  // Nodes of other groups stay as they are.
  for (const Ref<LogicEditorNode>& node : LogicEditorManager::GetNodes()) {
    if (!node->nodeGroup && Holds(group, *node)) JoinGroup(group, *node);
    if (node->nodeGroup == &group && !Holds(group, *node)) LeaveGroup(group, *node);
  }
}

void NodeGroupUtility::CreateGroup() {
  if (isSelecting) return;
  LogicEditorManager::EndModes();
  LogicEditorManager::instance->DisableNodeSelection();
  LevelEditorGestureHandler::OnSelect.Add(this, &NodeGroupUtility::SelectNodeToAdd);
  // Not registered yet, so giving it up leaves no trace in the list.
  creatingGroup = Create(false);
  isSelecting = true;
  selectionInfo->SetActive(true);
  // Stays off until a node has been chosen, as an empty group is hidden and has no rectangle of
  // its own.
  btnDone->Disable();
}

void NodeGroupUtility::SelectNodeToAdd(LogicEditorNode& node) {
  NodeGroup& group = *creatingGroup;
  const bool isTaken = node.nodeGroup && node.nodeGroup != &group;  // as a group's own node always is
  // A node that joined because it lies in between cannot be tapped out, as the rectangle would
  // still cover it.
  if (isTaken || std::ranges::count(addWithinRange, Ref(node)) > 0) return;
  if (!node.nodeGroup) {
    JoinGroup(group, node);
    group.FitSize();
    AddRangedNodes();
  } else {
    // With tapped nodes in a row at 0, 4 and 10, tapping 10 shrinks the rectangle to end at 5.55.
    // Tapping 4 instead leaves it as it was, so that node comes straight back as one that lies in
    // between.
    LeaveGroup(group, node);
    group.FitSize();
    RemoveRangedNodes();
    if (!group.nodes.empty() && Holds(group, node)) JoinGroup(group, node);
  }
  btnDone->SetEnabled(!group.nodes.empty());
}

void NodeGroupUtility::AddRangedNodes() {
  for (const Ref<LogicEditorNode>& node : LogicEditorManager::GetNodes()) {
    if (node->nodeGroup || !Holds(*creatingGroup, *node)) continue;
    // No new fit is needed, since the node already lies inside the rectangle.
    JoinGroup(*creatingGroup, *node);
    addWithinRange.push_back(node);
  }
}

// They joined only because the tapped nodes stood around them, so the rectangle is fitted to those alone.
void NodeGroupUtility::RemoveRangedNodes() {
  // The list is emptied before the loop, because AddRangedNodes fills it anew for the smaller
  // rectangle.
  for (const Ref<LogicEditorNode>& node : std::exchange(addWithinRange, {})) LeaveGroup(*creatingGroup, *node);
  creatingGroup->FitSize();
  // Without members FitSize hides the group but keeps its old size, and nodes would be tested
  // against that.
  if (!creatingGroup->nodes.empty()) AddRangedNodes();
}

// The nodes that the group's frame and bar would hide, at least in part, if it stood so much higher. Its neighbours in
// a row have room beside it.
int64_t NodeGroupUtility::CountHidden(const NodeGroup& group, float higher) {
  const Vec2 half = group.GetSize() / 2.0f, middle = group.GetPosition() + Vec2(0, higher);
  return std::ranges::count_if(LogicEditorManager::GetNodes(), [&](const Ref<LogicEditorNode>& node) {
    constexpr float kSide = 0.4f, kAbove = 0.45f, kBelow = 1.15f;  // its words stand below it
    // A node reaches from 1.15 below its middle to 0.45 above. For a group 4 high, it is in the
    // way when its middle lies between -2.45 and 3.95 from the group's, bar included.
    const Vec2 place = PlaceOnCanvas(*node) - middle;
    return node->IsVisible && node->nodeGroup != &group && std::abs(place.x) < half.x + kSide &&
           place.y + kAbove > -half.y && place.y - kBelow < half.y + NodeGroupBar::height;
  });
}

// A new group steps aside with its nodes, by a row's share at most.
void NodeGroupUtility::StepOffOtherRows(NodeGroup& group) {
  constexpr std::array kSteps = {0.0f, -1.0f, 1.0f, -2.0f, 2.0f};
  // Among equal counts the first step wins, so the group stays if moving gains nothing, and one
  // down is preferred to one up, and a short step to a long one.
  const float step = *std::ranges::min_element(kSteps, {}, [&](float higher) { return CountHidden(group, higher); });
  if (step != 0) group.BarMoved({0, step});
}

void NodeGroupUtility::DoneSelection() {
  if (!isSelecting) return;
  // DisableSelection still uses creatingGroup, so it has to run before the reference is handed on.
  // The same holds for CancelSelection.
  DisableSelection();
  StepOffOtherRows(*creatingGroup);
  groups.push_back(std::exchange(creatingGroup, nullptr));
  LogicEditorManager::AlterChange();
}

void NodeGroupUtility::CancelSelection() {
  if (!isSelecting) return;
  DisableSelection();
  std::exchange(creatingGroup, nullptr)->Dispose();
}

void NodeGroupUtility::DisableSelection() {
  LevelEditorGestureHandler::OnSelect.Remove(this, &NodeGroupUtility::SelectNodeToAdd);
  LogicEditorManager::instance->EnableNodeSelection();
  isSelecting = false;
  selectionInfo->SetActive(false);
  RemoveGroupSelection(*creatingGroup);
  addWithinRange.clear();
}

void NodeGroupUtility::SetInitialPosition(IMovable& e) {
  if (const auto* const node = dynamic_cast<LogicEditorNode*>(&e)) posBeforeMove = Vec3(PlaceOnCanvas(*node), 0);
}

void NodeGroupUtility::ProcessNodeMovement(LogicEditorNode& node, Vec3) {
  if (node.nodeGroup && !Holds(*node.nodeGroup, node)) {
    // The node may have joined this group earlier in the same drag. LeaveGroup takes its mark off,
    // so it no longer needs to wait for the drop.
    std::erase(newMovedNodes, Ref(node));
    LeaveGroup(*node.nodeGroup, node);
  }
  // Not an else: a node that has just left one group may lie in the next one already.
  if (!node.nodeGroup) FindNodeGroup(node);
}

void NodeGroupUtility::FindNodeGroup(LogicEditorNode& node) {
  NodeGroup* const group = GroupAt(PlaceOnCanvas(node), true);
  if (!group) return;
  JoinGroup(*group, node);
  newMovedNodes.emplace_back(node);
}

void NodeGroupUtility::ProcessLeaveNode(IMovable& e) {
  auto* const node = dynamic_cast<LogicEditorNode*>(&e);
  if (!node) return;
  LogicNodeDrawer& drawer = *LogicNodeDrawer::instance;
  const Vec2 place = PlaceOnCanvas(*node);
  const auto refuses = [place](const Ref<NodeGroup>& group) {
    return !group->collapsed && (IsOnEdge(place, *group) || IsOnBar(place, *group));
  };
  if (std::ranges::any_of(groups, refuses)) {
    node->OnMove(posBeforeMove);
    // The nodes dragged along go back by the same way. From (2, 1) to a refused (5, 1), that is
    // (-3, 0); place still holds the spot of the drop, although the node has moved back.
    drawer.MoveGroupNodes(posBeforeMove - Vec3(place, 0));
    drawer.UpdateNodesOnLeave(e);
  }
  for (const Ref<LogicEditorNode>& moved : drawer.MovingNodes())  // the grid may have taken one over a border
    if (moved->node) ProcessNodeMovement(*moved, moved->Place().LocalPosition());
  // Comes after the loop above, which may add further nodes to this list.
  for (const Ref<LogicEditorNode>& joined : newMovedNodes) joined->SetSelection(LogicEditorNode::SelectType::Default);
  newMovedNodes.clear();
}

}  // namespace game
