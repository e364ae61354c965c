// Adding, selecting, connecting, cloning and removing nodes.
#include "core/services/Trl.h"
#include "editor/graph/canvas/CanvasView.h"
#include "editor/graph/canvas/LevelEditorGestureHandler.h"
#include "editor/graph/canvas/LogicEditorNodeInspector.h"
#include "editor/graph/canvas/LogicEditorNodePopupInspector.h"
#include "editor/graph/canvas/SnapToGrid.h"
#include "editor/graph/edges/LogicNodeDrawer.h"
#include "editor/graph/groups/GroupCloning.h"
#include "editor/graph/groups/NodeGroup.h"
#include "editor/graph/groups/NodeGroupUtility.h"
#include "editor/graph/model/LogicEditorManager.h"
#include "editor/graph/model/PathValidator.h"
#include "editor/inspectors/framework/LevelEditorAlert.h"
#include "graphics/Screen.h"
#include "logic/actions/fleets/LogicStation.h"
#include "logic/actions/story/A_Dialoque_Question.h"
#include "logic/actions/story/A_Node_Activate.h"
#include "logic/runtime/LogicEditorFacets.h"
#include "physics/Physics.h"
#include "ui/common/MUI_Input.h"

namespace game {
namespace {

constexpr float kRowHeight = LogicEditorNode::COLLIDER_SIZE + 1;  // with room for titles, and for the bar of a group

void Alert(const std::string& key) {
  LevelEditorAlert::ShowMessage(Trl::Get(key));
}

// CreateModel makes no model for a group, so its absence tells a group's node from an action or a
// condition. A disposed node has none either; ask this only of nodes that are alive.
bool IsGroupNode(const LogicEditorNode& node) {
  return !node.node;
}

}  // namespace

// While a graph loads, the node is put at the origin and enlisted, with no search for a place, no
// panning and no popup. AlterChange is not called here: CreateActionNode does that once the node
// has its element.
LogicEditorNode& LogicEditorManager::AddNode(int kind) {
  const auto type = kind == 0 ? LogicEditorNode::Type::Action : LogicEditorNode::Type::Condition;
  LogicEditorNode& node = drawer->CreateNode(type, isLoading ? Vec3(0) : FindPlaceForNode());
  Enlist(node);
  if (isLoading) return node;
  NodeGroupUtility::CheckNodeWithinGroup(node);
  holder->Get<CanvasView>()->Reveal(Vec2(node.Place().LocalPosition()));
  SelectNode(node);
  return node;
}

// Appending matters: FindPlaceForNode takes the back of this list for the node that was added
// last.
void LogicEditorManager::Enlist(LogicEditorNode& node) {
  AddItem(node);
  nodes.emplace_back(node);
  PathValidator::rootSynced = false;
}

// The story goes on behind the node that was added last. If that one is out of sight, in the middle of the screen.
// Where there is no room, as near as there is, and rather to the right and below.
Vec3 LogicEditorManager::FindPlaceForNode() const {
  constexpr int kFarthest = 12;
  const Vec2 screen(engine::Screen::Width(), engine::Screen::Height());
  // Both points are on the canvas, so corner - middle is half of the visible area at the present
  // pan and zoom.
  const Vec2 middle(CalculatePosition(screen / 2.0f)), corner(CalculatePosition(screen));
  const Vec2 last = nodes.empty() ? Vec2(0) : Vec2(nodes.back()->Place().LocalPosition());
  const bool goesOn = !nodes.empty() && nodes.back()->IsVisible &&
                      glm::all(glm::lessThan(glm::abs(last - middle), glm::abs(corner - middle)));
  const Vec2 start(SnapToGrid::Snap(Vec3(goesOn ? PlaceBehind(last) : middle, 0)));
  std::vector<Vec2> ways;
  // The order of these loops settles ties, because the sort below is stable: lower places come
  // first, and in a row those further right. Lower means a smaller y. With 12 steps each way there
  // are 25 * 25 = 625 offsets.
  for (int y = -kFarthest; y <= kFarthest; ++y)
    for (int x = kFarthest; x >= -kFarthest; --x) ways.emplace_back(x, y);
  // A step up or down costs twice as much as one sideways: (1, 0) costs 1, (0, -1) and (0, 1) cost
  // 2, (1, -1) costs 3. Offsets to the left that do not also go down come after all others, so
  // (-1, 0) is tried later than even (12, 12) with its 432.
  std::ranges::stable_sort(ways, {}, [](Vec2 way) {  // screens are wide
    const bool isBack = way.x < 0 && way.y >= 0;
    return std::pair(isBack, way.x * way.x + 2 * way.y * way.y);
  });
  const auto free = std::ranges::find_if(ways, [&](Vec2 way) { return IsFreePlace(start + way); });
  // When none of the offsets is free, the node goes to the start although something is there.
  return {free == ways.end() ? start : start + *free, 0};
}

// Stories are read like a text. A row is no longer than a screen shows, and the next one begins below its first node.
Vec2 LogicEditorManager::PlaceBehind(Vec2 last) const {
  constexpr int kInRow = 5;
  constexpr Vec2 kStep(LogicEditorNode::COLLIDER_SIZE, 0);
  const auto isTaken = [this](Vec2 place) {
    return std::ranges::any_of(drawer->GetNodes(), [place](const Ref<LogicEditorNode>& node) {
      return node->alive && node->IsVisible && Vec2(node->Place().LocalPosition()) == place;
    });
  };
  Vec2 first = last;
  int count = 1;
  // Walks left from the last node while the neighbouring place is taken. With nodes at x = 0, 2,
  // 4, 6 and 8 in row y = 0 and the last at 8, the count reaches 5 and the result is (0, -3). With
  // only 4, 6 and 8 it stops at 3 and the result is (10, 0). The places are compared exactly, so a
  // node that is slightly off ends the row.
  for (; count < kInRow && isTaken(first - kStep); ++count) first -= kStep;
  return count < kInRow ? last + kStep : first - Vec2(0, kRowHeight);
}

// The limits are strict: a node exactly 2 to the side or 3 above does not block, which is what
// lets PlaceBehind's steps succeed. Nodes hidden in a collapsed group still block, as only alive
// is asked. An expanded group blocks just at its edge and bar, so a place inside it can be free.
bool LogicEditorManager::IsFreePlace(Vec2 place) const {
  const auto isNear = [place](const Ref<LogicEditorNode>& node) {
    const Vec2 distance = glm::abs(Vec2(node->Place().LocalPosition()) - place);
    return node->alive && distance.x < LogicEditorNode::COLLIDER_SIZE && distance.y < kRowHeight;
  };
  const auto isInTheWay = [place](const Ref<NodeGroup>& group) {
    if (group->collapsed) return NodeGroupUtility::IsWithinGroupRange(place, *group, 0, false);
    return NodeGroupUtility::IsOnEdge(place, *group) || NodeGroupUtility::IsOnBar(place, *group);
  };
  return std::ranges::none_of(drawer->GetNodes(), isNear) &&
         std::ranges::none_of(NodeGroupUtility::Groups(), isInTheWay);
}

// The node must have been made as an action node, since SetAction ignores the action otherwise.
// The action has to be set before the icon is updated, which is chosen by what the node holds.
// When no action can be created, the node stays as it was and no undo step is recorded.
LogicActionPtr LogicEditorManager::CreateActionNode(LogicEditorNode& node, const LogicKind& kind) {
  const LogicActionPtr action = LogicAction::Create(kind, node);
  if (!action) return nullptr;
  // Whose station it is, authors think of last; one of raiders would be at war with everybody.
  if (const auto station = std::dynamic_pointer_cast<LogicStation>(action)) station->nation = eNation::concordia;
  node.SetAction(action);
  node.UpdateIcon();
  if (const EntityPtr entity = node.GetAction<ILogicIdentifiable>()) AddItem(entity);
  UpdateIdentifiable(node, true);
  AlterChange();
  return action;
}

// A second call for the same node does nothing, because it is no longer alive. AlterChange is left
// to the caller, so that a removal can be part of a larger step.
void LogicEditorManager::RemoveNode(LogicEditorNode& node) {
  if (!instance || !node.alive) return;
  // Taken before anything is removed: once a node is disposed, its model is gone and GetAction
  // gives none.
  const EntityPtr entity = node.GetAction<ILogicIdentifiable>();
  RemoveItem(node);
  std::erase(instance->nodes, Ref(node));
  if (const auto element = node.LogicRef()) element->NodeRemoved();
  if (entity) RemoveItem(*entity);
  RemoveVisibleNode(node);
  PathValidator::rootSynced = false;
  // Only an element that others can refer to needs the pass below. The entity is still held here,
  // so weak pointers to it can be locked and compared. The removed node has already left the list,
  // so its missing model is not touched.
  if (!entity) return;
  for (const Ref<LogicEditorNode>& other : instance->nodes)  // none may go on showing its name
    if (other->node->logicIdentifiable.lock() == entity || !other->lowerTitle.empty()) UpdateIdentifiable(*other, true);
}

// Ends whatever still points at the node before the drawer takes it away, since nodes are used
// again and a stale reference would then mean another one. The registry and the list of nodes are
// not touched; that is RemoveNode's part.
void LogicEditorManager::RemoveVisibleNode(LogicEditorNode& node) {
  if (!instance) return;
  if (instance->nodeToConnect == &node) instance->DisablePickConnection();
  if (instance->cloneSource == &node) instance->CancelClone();
  if (CurrentNode == &node) {
    instance->nodePopup->HideImmedietly();
    CurrentNode = nullptr;
  }
  instance->drawer->RemoveNode(node);
}

bool LogicEditorManager::IsPicking() {
  return instance && (instance->nodeToConnect || instance->cloneSource || NodeGroupUtility::instance->IsSelecting());
}

void LogicEditorManager::EndModes() {
  if (!instance) return;
  LevelEditorInspector::HideAll();
  instance->DisablePickConnection();
  instance->CancelClone();
  if (NodeGroupUtility::instance) NodeGroupUtility::instance->CancelSelection();
}

// Removing first keeps repeated calls from subscribing twice, which would handle each tap two
// times.
void LogicEditorManager::EnableNodeSelection() {
  DisableNodeSelection();
  LevelEditorGestureHandler::OnSelect.Add(this, &LogicEditorManager::SelectNode);
}

void LogicEditorManager::DisableNodeSelection() {
  LevelEditorGestureHandler::OnSelect.Remove(this, &LogicEditorManager::SelectNode);
}

// A tap means different things by mode. While cloning it is ignored here, as the copy is placed by
// OnLateFrame. While a connection is picked, the tapped node is its target, unless it is a
// group's. Otherwise the first tap shows the popup and a second one on the same node opens it for
// viewing.
void LogicEditorManager::SelectNode(LogicEditorNode& node) {
  if (!IsShown() || cloneSource) return;
  Ref<LogicEditorNode> shown = node;
  if (nodeToConnect && !IsGroupNode(node)) {
    // Remembered now because FinishPickConnection resets nodeToConnect. The popup then returns to
    // the node where the connection began, not to its target.
    shown = nodeToConnect;
    if (!FinishPickConnection(node)) return;
  }
  if (shown == CurrentNode && nodePopup->IsVisible()) return ProcessNodeAction(NodeOpenAction::View);
  NodePopup(*shown);
}

void LogicEditorManager::NodePopup(LogicEditorNode& node) {
  LevelEditorInspector::HideAll();  // first: an open panel hands its changes to the node that is current
  CurrentNode = node;
  nodePopup->Show(Passed(node));
}

void LogicEditorManager::ShowInspector(LogicEditorNode& node) {
  if (IsShown()) inspector->Show(Passed(node));
}

// The order of the cases matters: cloning works alike for nodes and groups, so it comes before the
// group is split off. Initial nodes can be viewed and cloned; only their deletion is refused.
void LogicEditorManager::ProcessNodeAction(NodeOpenAction action) {
  if (!instance || !CurrentNode) return;
  LogicEditorNode& node = *CurrentNode;
  instance->nodePopup->Hide();
  if (action == NodeOpenAction::Clone) return instance->BeginClone();
  if (IsGroupNode(node)) return instance->ProcessGroupNodeAction(action, node);
  if (action == NodeOpenAction::View) return instance->ShowInspector(node);
  if (IsInitialNode(node)) return;
  RemoveNode(node);
  AlterChange();
}

// Clone has been handled by the caller, so whatever is not View here is a deletion. One initial
// node among the members is enough to refuse it, before anything has been changed.
void LogicEditorManager::ProcessGroupNodeAction(NodeOpenAction action, LogicEditorNode& groupNode) {
  NodeGroup& group = *groupNode.nodeGroup;
  if (action == NodeOpenAction::View)
    return NodeGroupUtility::Expand(group) ? AlterChange() : Alert("tNodeExceptionGroupPlace");
  if (std::ranges::any_of(group.nodes, [](const Ref<LogicEditorNode>& member) { return IsInitialNode(*member); }))
    return Alert("tNodeExceptionRemoveGroupPrimary");
  RemoveVisibleNode(groupNode);
  NodeGroupUtility::DestroyGroup(group);
  LogicNodeDrawer::UpdateLineMakerData();
  LogicNodeDrawer::RecolorEdges();
  AlterChange();
}

// Only starts the mode; SelectNode finishes it at the next tap. A second call replaces the node
// and callback of the first.
void LogicEditorManager::PickConnection(LogicEditorNode& node, EdgeConnected callback) {
  if (!instance) return;
  instance->nodeToConnect = node;
  instance->clickConnectionCallback = std::move(callback);
  instance->connectInfo->SetActive(true);
}

void LogicEditorManager::DisablePickConnection() {
  nodeToConnect = nullptr;
  clickConnectionCallback = {};
  connectInfo->SetActive(false);
}

// False when the connection is refused, and the author may try another node.
bool LogicEditorManager::FinishPickConnection(LogicEditorNode& tapped) {
  // Copied, because DisablePickConnection clears the member before the callback runs.
  const EdgeConnected callback = clickConnectionCallback;
  // Tapping the node where the connection began gives it up: the mode ends without a callback or
  // an undo step.
  const bool isCancelled = nodeToConnect == &tapped;
  // RequestConnection rather than ConnectNodes, so that AlterChange comes after the callback and
  // whatever that changes falls into the same undo step.
  const EdgePtr edge = isCancelled ? nullptr : RequestConnection(*nodeToConnect, tapped);
  if (!edge && !isCancelled) return false;
  DisablePickConnection();
  if (!edge) return true;
  callback(*edge);
  LogicNodeDrawer::RecolorEdges();
  AlterChange();
  return true;
}

EdgePtr LogicEditorManager::ConnectNodes(LogicEditorNode& from, LogicEditorNode& to) {
  const EdgePtr edge = instance ? instance->RequestConnection(from, to) : nullptr;
  if (edge) AlterChange();
  return edge;
}

// A switch has one target: the new one takes the place of the old one, unless it is refused.
EdgePtr LogicEditorManager::RequestConnection(LogicEditorNode& from, LogicEditorNode& to) {
  const auto activation = from.GetAction<A_Node_Activate>();
  Ref<LogicEditorNode> oldTarget =
      activation && !from.node->next.empty() ? from.node->next.front()->logicNode : nullptr;
  // Picking the present target again must not tear down its edge first.
  if (oldTarget == &to) oldTarget = nullptr;
  // The old edge goes before the check, so that the new one is judged without it. If a switch
  // leads to node 7 and node 9 is requested, a refusal sets its id to 7 again and redraws that
  // edge; otherwise the id becomes 9.
  if (oldTarget) BreakConnection(from, *oldTarget);
  try {
    drawer->CheckConnection(from, to);
  } catch (const ConnectionException& refusal) {
    if (oldTarget) {
      activation->id = oldTarget->id;
      drawer->ConnectNodes(from, *oldTarget, true, false);
    }
    Alert(refusal.description);
    return nullptr;
  }
  if (activation) activation->id = to.id;
  return drawer->ConnectNodes(from, to, false, false);
}

void LogicEditorManager::BreakConnection(LogicEditorNode& from, LogicEditorNode& to) {
  if (instance) instance->drawer->RemoveEdgeOfIndex(instance->drawer->FindConnectingEdgeIndex(from, to), true);
}

void LogicEditorManager::RemoveConnectingNodes(LogicEditorNode& node) {
  if (instance) instance->drawer->RemoveConnectingNodes(node);
}

void LogicEditorManager::BeginClone() {
  DisablePickConnection();
  cloneSource = CurrentNode;
  // If the finger was lifted in this very frame, OnLateFrame would take that release for the tap
  // that places the copy.
  waitNextCloneFrame = MUI_Input::WasNowFingerUp();
  cloneInfo->SetActive(bool(cloneSource));
}

void LogicEditorManager::CancelClone() {
  cloneSource = nullptr;
  cloneInfo->SetActive(false);
}

void LogicEditorManager::OnLateFrame() {
  // The flag is read last, so that it is used up only by a release during cloning. That first
  // release is skipped, and the next one can place the copy.
  if (!cloneSource || !MUI_Input::WasNowFingerUp() || std::exchange(waitNextCloneFrame, false)) return;
  const Vec2 pointer(MUI_Input::GetFingerPosition());
  engine::RayHit hit;
  // A drag or an invalid press places nothing, nor does a tap on something that can be hit.
  // Cloning then stays on for another try.
  const bool isPlainTap = !MUI_Input::drag && !MUI_Input::WasDragging() && MUI_Input::IsPressValid();
  if (isPlainTap && IsShown() && !MUI_Input::FindUnder(pointer, hit)) CloneAtPosition(pointer);
}

// The source is needed until the copy is made, so the mode is ended last.
void LogicEditorManager::CloneAtPosition(Vec2 screenPoint) {
  if (!cloneSource) return;
  const Vec3 place = SnapToGrid::Snap(CalculatePosition(screenPoint));
  if (IsGroupNode(*cloneSource)) {
    GroupCloning::CloneGroup(*cloneSource, place);
  } else {
    NodeGroupUtility::CheckNodeWithinGroup(CloneNode(*cloneSource, place));
  }
  AlterChange();
  CancelClone();
}

// Neither snaps the place nor records the change; CloneAtPosition does both for a single node.
LogicEditorNode& LogicEditorManager::CloneNode(const LogicEditorNode& source, Vec3 pos) {
  const LogicConditionPtr condition = source.GetCondition();
  const LogicActionPtr action = source.GetAction();
  LogicEditorNode& clone =
      drawer->CreateNode(condition ? LogicEditorNode::Type::Condition : LogicEditorNode::Type::Action, pos);
  if (condition) clone.SetCondition(condition->Copy(clone));
  if (action) clone.SetAction(action->DeepCopy(clone));
  if (const EntityPtr entity = clone.GetAction<ILogicIdentifiable>()) AddItem(entity);
  // The action is not null here: the clone holds one only if the source did.
  if (const auto clonable = clone.GetAction<ILogicClonable>()) clonable->CloneFrom(*action);
  // The copy starts without edges, while the copied ids would still name the targets of the
  // source. The same goes for the switch below.
  if (const auto question = clone.GetAction<A_Dialoque_Question>())
    question->activateNodeYes = question->activateNodeNo = 0;
  if (const auto activation = clone.GetAction<A_Node_Activate>()) activation->id = 0;
  Enlist(clone);
  clone.UpdateIcon();
  UpdateIdentifiable(clone, true);
  return clone;
}

}  // namespace game
