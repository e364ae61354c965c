// The colours and caps of edges, and how they follow their nodes.
#include <unordered_set>

#include "core/services/Trl.h"
#include "editor/graph/edges/CombinedFreqLineCaps.h"
#include "editor/graph/edges/CombinedFreqLineMaker.h"
#include "editor/graph/edges/LineBend.h"
#include "editor/graph/edges/LogicNodeDrawer.h"
#include "editor/graph/groups/NodeGroup.h"
#include "editor/graph/model/LogicEditorManager.h"
#include "editor/graph/model/PathTracer.h"
#include "editor/inspectors/framework/LevelEditorAlert.h"
#include "graphics/Renderer.h"
#include "logic/actions/story/A_Dialoque_Question.h"
#include "logic/actions/story/A_Node_Activate.h"
#include "ui/common/MUI_Input.h"
#include "ui/services/Theme.h"

namespace game {
namespace {

// Hidden caps are parked here and not taken out of their mesh, because the line and the cap of an
// edge share one slot number.
constexpr Vec2 kOutOfReach{-1000, -1000};

}  // namespace

// The alpha of the result tells whether there is a special colour at all, so callers test a > 0.
// For a question the yes target is compared first: if yes and no lead to the same node, its edge
// gets the success colour. A target that is neither goes on to the activation test.
Color LogicNodeDrawer::SpecialCaseEdgeColor(const LogicEditorNode& from, const LogicEditorNode& to) {
  const Theme::Colours& colours = Theme::Get().colours;
  if (const auto question = from.GetAction<A_Dialoque_Question>()) {
    if (to.id == question->activateNodeYes) return colours.success;
    if (to.id == question->activateNodeNo) return colours.danger;
  }
  const auto activation = from.GetAction<A_Node_Activate>();
  if (activation && to.id == activation->id) return activation->setTo ? colours.success : colours.danger;
  return {0, 0, 0, 0};
}

// The rubber band is tested first, so it keeps the accent colour even when it starts at a question
// or an activation node.
Color LogicNodeDrawer::ColorOf(const Edge& edge) const {
  if (edge.to == DragMoveAreaNode) return Theme::Get().colours.accent;
  const Color special = SpecialCaseEdgeColor(*edge.from, *edge.to);
  return special.a > 0 ? special : defaultEdgeColor;
}

void LogicNodeDrawer::SetEdgeColor(int slot, Color color) {
  lineMaker->SetLineColor(slot, color);
  capsMaker->SetColor(slot, color);
}

void LogicNodeDrawer::SetConnectionColor(const LogicEditorNode& from, const LogicEditorNode& to, Color color) {
  if (const int slot = FindConnectingEdgeIndex(from, to); slot >= 0) SetEdgeColor(slot, color);
}

// The order decides which colour wins. Each edge first gets its own colour, then the edges of
// loops are painted over, so the loop colour replaces even yes and no. Both meshes are told of the
// change once, at the end.
void LogicNodeDrawer::RecolorEdges() {
  if (!instance) return;
  for (const EdgePtr& edge : instance->edgeOfMeshIndex) instance->SetEdgeColor(edge->idx, instance->ColorOf(*edge));
  // A loop is reported as pairs of nodes, not as edges. SetConnectionColor looks up the slot for
  // each pair and ignores a pair for which no edge is found.
  PathTracer::DetectLoops(LogicEditorManager::GetNodes(), [](LogicEditorNode& from, LogicEditorNode& to) {
    instance->SetConnectionColor(from, to, Theme::Get().colours.information);
  });
  ApplyColor();
}

// Cheaper than RecolorEdges, as it does not look for loops. An edge that was painted as part of a
// loop gets its own colour back here until RecolorEdges runs again.
void LogicNodeDrawer::UpdateNodeLinesColor(const LogicEditorNode& node) {
  if (!instance) return;
  for (const EdgePtr& edge : instance->EdgesOf(node)) instance->SetEdgeColor(edge->idx, instance->ColorOf(*edge));
  ApplyColor();
}

void LogicNodeDrawer::ApplyColor() {
  if (!instance) return;
  instance->lineMaker->ApplyColor();
  instance->capsMaker->ApplyColor();
}

void LogicNodeDrawer::SetDefaultMaterial() {
  if (!LogicEditorManager::IsValid() || !instance) return;
  for (const Ref<LogicEditorNode>& node : instance->nodes)
    if (node) node->SetSelection(LogicEditorNode::SelectType::Default);
}

bool LogicNodeDrawer::IsSpecialNode(const LogicEditorNode& node) {
  return node.GetAction<A_Dialoque_Question>() || node.GetAction<A_Node_Activate>();
}

bool LogicNodeDrawer::IsCapsObject(const SceneObject* object) {
  return instance && object == &instance->capsMaker->Object();
}

// While a node can be dropped on a cap, the caps of edges that take none are out of the way.
// Leaving the mode places them again.
void LogicNodeDrawer::SetCapsAddMode(bool set) {
  if (!instance) return;
  instance->capsRenderer->SetMaterial(set ? instance->capsAddMat : instance->capsNormalMat);
  instance->ToggleSpecialEdgesCaps(!set);
}

void LogicNodeDrawer::ToggleSpecialEdgesCaps(bool toggle) {
  for (const EdgePtr& edge : edgeOfMeshIndex) {
    const bool takesNoNode =
        IsSpecialNode(*edge->from) || IsSpecialNode(*edge->to) || LogicEditorManager::IsInitialNode(*edge->to);
    // A parked cap has lost its position, so showing it again means working out the whole edge
    // anew with PlaceEdge.
    if (takesNoNode) toggle ? PlaceEdge(*edge) : HideEdgeCap(*edge);
  }
  capsMaker->ApplyMove();
}

void LogicNodeDrawer::HideEdgeCap(const Edge& edge) {
  capsMaker->Move(edge.idx, kOutOfReach);
}

// The marked edge is the memory between two taps. A tap on edge A marks A, a tap on B then moves
// the mark to B, and only a second tap on B removes it. A tap that hits no edge clears the mark.
void LogicNodeDrawer::RemoveEdge() {
  const EdgePtr edge = EdgeOfTriangle(MUI_Input::hitIndexMUI);
  if (!edge || edge != markedEdge) return MarkForRemoval(edge);
  LevelEditorInspector::HideAll();                     // an open panel might show this edge
  if (LogicEditorManager::IsInitialNode(*edge->to)) {  // it could not be made again
    MarkForRemoval(nullptr);
    return LevelEditorAlert::ShowMessage(Trl::Get("tNodeExceptionStartEdge"));
  }
  RemoveEdgeOfIndex(edge->idx, true);
  // Taking out one edge can open a loop, which changes the colour of edges elsewhere, so all are
  // coloured again and not just the neighbours.
  RecolorEdges();
  LogicEditorManager::AlterChange();
}

// Null takes the mark away and hides the icon. Otherwise the icon goes to where the cap is now and
// keeps its own z, and with it its depth among the other objects.
void LogicNodeDrawer::MarkForRemoval(const EdgePtr& edge) {
  markedEdge = edge;
  capRemoveObj->SetActive(edge != nullptr);
  if (!edge) return;
  const Vec2 centre(capsMaker->GetPosition(edge->idx));
  capRemoveObj->Place().SetLocalPosition({centre, capRemoveObj->Place().LocalPosition().z});
}

void LogicNodeDrawer::OnLateFrame() {
  // A click on the caps must leave the mark alone, since RemoveEdge compares against it to
  // recognise the second tap.
  if (markedEdge && MUI_Input::WasNowClickDown() && !IsCapsObject(MUI_Input::MUIObject.Get())) MarkForRemoval(nullptr);
}

// Ends are taken from the shown nodes, while the meaning of the edge stays with from and to. The
// middle is shifted along the side vector by the bend: for p = (0, 0), q = (4, 0) and a bend of
// 0.5 it is (2, 0) plus half of SideOf(p, q). NotePlaces has to run before this, as the bend is
// found from the noted places.
void LogicNodeDrawer::PlaceEdge(Edge& edge) {
  const Vec2 p(edge.shownFrom->Place().LocalPosition()), q(edge.shownTo->Place().LocalPosition());
  const bool isRubberBand = edge.to == DragMoveAreaNode;
  // The rubber band stays straight, so it needs no search through the places while it is dragged.
  const float bend = isRubberBand ? 0 : LineBend::Find(p, q, places);
  edge.middle = (p + q) / 2.0f + CombinedFreqLineMaker::SideOf(p, q) * bend;
  bend == 0 ? lineMaker->MoveLine(edge.idx, p, q) : lineMaker->BendLine(edge.idx, p, q, bend);
  if (isRubberBand) return HideEdgeCap(edge);  // nothing can be dropped on it
  capsMaker->Move(edge.idx, edge.middle);
  capsMaker->Point(edge.idx, q - p);
}

// Nodes that are about to move are left out because their noted places would be outdated after the
// first step of the drag. Hidden nodes are no obstacle either. The list is handed to
// LineBend::Find in order of x.
void LogicNodeDrawer::NotePlaces(const std::vector<Ref<LogicEditorNode>>& moving) {
  places.clear();
  std::unordered_set<const LogicEditorNode*> left;
  for (const Ref<LogicEditorNode>& node : moving) left.insert(node.Get());
  for (const Ref<LogicEditorNode>& node : nodes)
    if (node->IsVisible && !left.contains(node.Get())) places.emplace_back(node->Place().LocalPosition());
  std::ranges::sort(places, {}, &Vec2::x);
}

void LogicNodeDrawer::UpdateLinesToNode(const LogicEditorNode& node) {
  if (!instance) return;
  for (const EdgePtr& edge : instance->EdgesOf(node)) instance->PlaceEdge(*edge);
}

void LogicNodeDrawer::UpdateLineMakerData() {
  if (!instance) return;
  instance->lineMaker->UpdateMeshData();
  instance->capsMaker->UpdateMeshData();
}

void LogicNodeDrawer::UpdateAllLines() {
  // With nothing moving, all visible nodes count as obstacles. This comes first because PlaceEdge
  // reads the list.
  NotePlaces({});
  for (const EdgePtr& edge : edgeOfMeshIndex) PlaceEdge(*edge);
  UpdateLineMakerData();
}

void LogicNodeDrawer::ApplyMove() {
  lineMaker->ApplyMove();
  capsMaker->ApplyMove();
}

void LogicNodeDrawer::BeginNodeMovement(IMovable& movable) {
  auto* const node = dynamic_cast<LogicEditorNode*>(&movable);
  if (!node) return;
  lastNodePosition = node->Place().LocalPosition();
  capsMaker->ToggleCollider(false);  // or each frame's cast would sort its triangles anew
  groupMovingNodes = {node};
  if (moveMode == MoveMode::Child) PopulateGroupNodes(*node);
  // The places are noted last, when the list of moving nodes is complete.
  NotePlaces(groupMovingNodes);
}

// All that follows it within its own group, each once.
void LogicNodeDrawer::PopulateGroupNodes(LogicEditorNode& node) {
  if (!node.node) return;
  std::unordered_set<int> movedChildrenNodes = {node.id};
  // The list is its own queue: nodes added at the end are visited later in the same loop. It is
  // walked by index because push_back may move the elements.
  for (size_t i = 0; i < groupMovingNodes.size(); ++i) {
    for (const Node* const next : groupMovingNodes[i]->node->next) {
      // The set of ids ends the walk in a loop and drops repeats. With A to B and C, and both of
      // these to D, the list becomes A, B, C, D. A node of another group is not passed through, so
      // what lies behind it stays unless another path reaches it.
      if (next->logicNode->nodeGroup == node.nodeGroup && movedChildrenNodes.insert(next->logicNode->id).second)
        groupMovingNodes.push_back(next->logicNode);
    }
  }
}

void LogicNodeDrawer::ProcessNodeMovement(IMovable&, Vec2) {
  if (groupMovingNodes.empty()) return;
  const Vec3 position = groupMovingNodes.front()->Place().LocalPosition();  // the controller has moved it already
  // The others get the step since the last call, not a total: a drag from (2, 3) to (2.5, 3) moves
  // them by (0.5, 0).
  MoveGroupNodes(position - std::exchange(lastNodePosition, position));
  // Lines follow only after all nodes have moved, or an edge between two of them would be drawn to
  // an old place.
  for (const Ref<LogicEditorNode>& node : groupMovingNodes) UpdateLinesToNode(*node);
  ApplyMove();
}

void LogicNodeDrawer::MoveGroupNodes(Vec3 delta) {
  // Starts at 1, as the front node is in place already. Only x and y of the step are used, so each
  // node keeps its z.
  for (size_t i = 1; i < groupMovingNodes.size(); ++i)
    groupMovingNodes[i]->OnMove(groupMovingNodes[i]->Place().LocalPosition() + Vec3(Vec2(delta), 0));
}

// The shortest way, with room for both to be seen.
Vec2 LogicNodeDrawer::StepOffOthers(const std::vector<Ref<LogicEditorNode>>& moved) const {
  // Tells whether the moved nodes, all shifted by the same step, keep at least 0.5 from every
  // visible node that is not moved. Distances among the moved ones do not matter, since a common
  // step cannot change them.
  const auto areSeen = [&](Vec2 step) {
    return std::ranges::none_of(moved, [&](const Ref<LogicEditorNode>& node) {
      const Vec2 place = Vec2(node->Place().LocalPosition()) + step;
      return node->IsVisible && std::ranges::any_of(nodes, [&](const Ref<LogicEditorNode>& other) {
               return other->IsVisible && std::ranges::count(moved, other) == 0 &&
                      glm::distance(place, Vec2(other->Place().LocalPosition())) < 0.5f;
             });
    });
  };
  if (areSeen(Vec2(0))) return Vec2(0);
  // Tries right, left, down and up at one distance before going one unit further, so the first hit
  // is the nearest of these straight steps. Diagonals are not tried.
  for (float distance = LogicEditorNode::COLLIDER_SIZE; distance < 100; ++distance)
    for (const Vec2 way : {Vec2(1, 0), Vec2(-1, 0), Vec2(0, -1), Vec2(0, 1)})
      if (areSeen(way * distance)) return way * distance;
  // Nothing free below a distance of 100: the nodes stay where they were dropped.
  return Vec2(0);
}

void LogicNodeDrawer::UpdateNodesOnLeave(IMovable&) {
  for (const Ref<LogicEditorNode>& node : groupMovingNodes) node->OnLeave();
  // Checked after OnLeave, so it judges the places that the nodes have then. All get the same
  // step, which keeps their arrangement.
  if (const Vec2 step = StepOffOthers(groupMovingNodes); step != Vec2(0))
    for (const Ref<LogicEditorNode>& node : groupMovingNodes)
      node->OnMove(node->Place().LocalPosition() + Vec3(step, 0));
  for (const Ref<LogicEditorNode>& node : groupMovingNodes) UpdateLinesToNode(*node);
  ApplyMove();
  // Ends what BeginNodeMovement started; until then the caps cannot be hit.
  capsMaker->ToggleCollider(true);
}

}  // namespace game
