/*
 * Keeps a rectangle, its bar, handles and title in step, and carries the member nodes along.
 * SetPosition and SetSize are the two places where the geometry changes; FitSize derives it from
 * the members, FitCornerSize from the handles, and Load from a record. Membership is held twice,
 * in nodes and in each member's nodeGroup, and Add, Remove and Dispose change both together. A
 * drag of the bar goes through BarMoved step by step and ends in SnapBar, which settles the places
 * and records the change.
 */
#include "editor/graph/groups/NodeGroup.h"

#include "base/Numbers.h"
#include "base/Text.h"
#include "core/services/GameExtensions.h"
#include "editor/graph/canvas/SnapToGrid.h"
#include "editor/graph/edges/LogicNodeDrawer.h"
#include "editor/graph/groups/LogicEditorGroupMenu.h"
#include "editor/graph/groups/LogicEditorGroupNode.h"
#include "editor/graph/groups/NodeGroupBar.h"
#include "editor/graph/groups/NodeGroupCorner.h"
#include "editor/graph/groups/NodeGroupUtility.h"
#include "editor/graph/model/LogicEditorManager.h"
#include "graphics/Text3D.h"
#include "ui/layout/MUI_update_SliceCornersNoAlloc.h"
#include "ui/text/MUI_setup_TextArea.h"

namespace game {

BEHAVIOUR_TABLE(NodeGroup) {
  table.Fields<&NodeGroup::slicer, &NodeGroup::barSlicer, &NodeGroup::label, &NodeGroup::barHolder,
               &NodeGroup::btnSettings, &NodeGroup::btnCollapse, &NodeGroup::ulc, &NodeGroup::urc, &NodeGroup::brc,
               &NodeGroup::blc>();
  table.Operation<&NodeGroup::ShowMenu>("ShowMenu");
  table.Operation<&NodeGroup::DoCollapse>("DoCollapse");
}

namespace {

constexpr float kGroupDepth = 0.15f;     // behind edges and nodes
constexpr float kAroundMembers = 1.55f;  // from the outermost middles to the sides
constexpr float kFarthestInRecord = 1e6f;

float InHundredths(float value) {
  // A value such as -0.001 rounds to -0, and adding 0 turns that into plain 0.
  return GameExtensions::RoundToDecimals(value, 2) + 0.0f;  // never -0
}

Vec2 InHundredths(Vec2 place) {
  return {InHundredths(place.x), InHundredths(place.y)};
}

Vec2 SpotOf(const Component& part) {
  return Vec2(part.Place().LocalPosition());
}

}  // namespace

std::string NodeGroup::GetSave() const {
  const auto text = [](float value) { return engine::ToShortText(InHundredths(value)); };
  return fmt::format("{};{};{};{}|{}|{}", text(selfPosition.x), text(selfPosition.y), text(rectSize.x),
                     text(rectSize.y), groupName, int(collapsed));
}

// Fields after the third are ignored here; NodeGroupUtility reads the list of members from the
// fourth.
bool NodeGroup::Load(std::string_view save) {
  const std::vector<std::string_view> parts = engine::Split(save, '|');
  const std::vector<std::string_view> numbers = engine::Split(parts[0], ';');
  if (parts.size() < 2 || numbers.size() < 4) return false;
  Vec4 rect(0);
  for (int i = 0; i < 4; ++i) {
    const std::optional<float> number = engine::ParseFloat(numbers[size_t(i)]);
    if (!number || std::abs(*number) > kFarthestInRecord) return false;
    rect[i] = *number;
  }
  SetPosition({rect.x, rect.y});
  // A side is at least 1.1 long, so that half of it less the corner margin is not negative and the
  // handles cannot change sides.
  SetSize(glm::max(Vec2(rect.z, rect.w), Vec2(2 * cornerMargin)));
  SetTitle(std::string(parts[1]));
  // Without a third field the flag stays as it was, which is false for a group fresh from the
  // pool.
  if (parts.size() > 2) collapsed = parts[2] != "0";
  return true;
}

void NodeGroup::SetPosition(Vec2 pos) {
  selfPosition = pos;
  Place().SetLocalPosition({pos, kGroupDepth});
}

void NodeGroup::SetSize(Vec2 size) {
  constexpr float kBar = NodeGroupBar::height;
  rectSize = size;
  const float width = size.x - 2 * besideFrame;
  // The bar stands on the upper side. With a size of 6 by 4 its middle is at 2.4, so it reaches
  // from 2 to 2.8. The drawn width is 5.4, which puts the buttons at -2.3 and 2.3, and the label
  // starts at -1.9, right beside the first one.
  barHolder->Place().SetLocalPosition({0, (size.y + kBar) / 2, -0.05f});
  btnSettings->Place().SetLocalPosition({(kBar - width) / 2, 0, -0.01f});
  btnCollapse->Place().SetLocalPosition({(width - kBar) / 2, 0, -0.01f});
  label->Place().SetLocalPosition({kBar - width / 2, 0, -0.01f});
  slicer->Place().SetLocalScale({width, size.y, 1});
  barSlicer->Place().SetLocalScale({width, kBar, 1});
  slicer->Calculate();
  barSlicer->Calculate();
  AdjustCorners(size / 2.0f);
  UpdateText();
}

// Places are relative to the group's middle. With half a size of (3, 2), the handle with bounds
// (-1, 1) comes to (-2.45, 1.45).
void NodeGroup::AdjustCorners(Vec2 half) {
  for (const Ref<NodeGroupCorner>& corner : {ulc, urc, brc, blc})
    corner->SetPosition((half - cornerMargin) * corner->bounds);
}

void NodeGroup::FitToBounds(Vec2 min, Vec2 max) {
  SetPosition((min + max) / 2.0f);
  SetSize(glm::abs(max - min));
}

// A single node gives a square of 3.1. Members end up at least 1.55 from the sides, well beyond
// the 0.6875 that the range test asks for, so fitting does not push one out.
void NodeGroup::FitSize() {
  Object().SetActive(!nodes.empty());
  if (nodes.empty()) return;
  Vec2 min = SpotOf(*nodes.front()), max = min;
  for (const Ref<LogicEditorNode>& node : nodes) {
    min = glm::min(min, SpotOf(*node));
    max = glm::max(max, SpotOf(*node));
  }
  FitToBounds(min - kAroundMembers, max + kAroundMembers);
}

// The handles that have not moved still agree with each other, so on each side the larger or
// smaller value picks out the one that has. If the upper right one goes right, the larger of the
// two right values is its own, while the two left ones are equal and that side stays.
void NodeGroup::FitCornerSize(CornerFitFunc fitFuncX, CornerFitFunc fitFuncY) {
  const Vec2 min(fitFuncX(SpotOf(*ulc).x, SpotOf(*blc).x), fitFuncY(SpotOf(*blc).y, SpotOf(*brc).y));
  const Vec2 max(fitFuncX(SpotOf(*urc).x, SpotOf(*brc).x), fitFuncY(SpotOf(*ulc).y, SpotOf(*urc).y));
  FitToBounds(selfPosition + min - cornerMargin, selfPosition + max + cornerMargin);
}

void NodeGroup::Move(Vec2 delta) {
  for (const Ref<LogicEditorNode>& node : nodes)
    node->Place().SetLocalPosition(node->Place().LocalPosition() + Vec3(delta, 0));
  SetPosition(selfPosition + delta);
}

// Move changes places only; the lines to the members are brought up to date here.
void NodeGroup::BarMoved(Vec2 drag) {
  Move(drag);
  for (const Ref<LogicEditorNode>& node : nodes) LogicNodeDrawer::UpdateLinesToNode(*node);
  LogicNodeDrawer::UpdateLineMakerData();
}

void NodeGroup::SnapBar() {
  // The upper left handle is put on the grid, not the middle, which may lie off it.
  const Vec2 handle = GetChildPosition(SpotOf(*ulc));
  Move(Vec2(SnapToGrid::Snap({handle, 0})) - handle);
  Move(LogicNodeDrawer::instance->StepOffOthers(nodes));
  RoundOff();
  // A move by nothing, which redraws the lines to the places that snapping, stepping aside and
  // rounding have left.
  BarMoved(Vec2(0));
  NodeGroupUtility::ProcessRangeSelection(*this);  // loose nodes that it has come to lie on join it
  // Has to follow the range test, which marks the nodes that join.
  NodeGroupUtility::RemoveGroupSelection(*this);
  LogicEditorManager::AlterChange();
}

void NodeGroup::RoundOff() {
  for (const Ref<LogicEditorNode>& node : nodes) node->Place().SetLocalPosition({InHundredths(SpotOf(*node)), 0});
  SetPosition(InHundredths(selfPosition));
}

void NodeGroup::SetTitle(const std::string& text) {
  groupName = text;
  label->text = text;
  UpdateText();
}

void NodeGroup::UpdateText() {
  MUI_setup_TextArea& fit = *label->Object().Get<MUI_setup_TextArea>();
  // Leaves room for a button at both ends: a width of 6 gives the text 3.8. A very narrow group
  // still gets 0.1.
  fit.W = std::max(rectSize.x - 2 * (besideFrame + NodeGroupBar::height), 0.1f);
  if (label->IsActive()) fit.Calculate();
}

// The node of a collapsed group has its nodeGroup set as well, but is not in this list, so Move
// does not shift it.
void NodeGroup::Add(LogicEditorNode& node) {
  if (node.nodeGroup) return;
  nodes.emplace_back(node);
  node.nodeGroup = this;
}

void NodeGroup::Remove(LogicEditorNode& node) {
  if (node.nodeGroup != this) return;
  std::erase(nodes, Ref(node));
  node.nodeGroup = nullptr;
}

void NodeGroup::ShowMenu() {
  auto* const menu = LevelEditorInspector::Find<LogicEditorGroupMenu>();
  if (!menu) return;
  EndOtherModes();
  menu->Show(*this);
}

// Whoever taps a sign of a new group is done with choosing its nodes. Ending that choice would give the group up.
void NodeGroup::EndOtherModes() {
  NodeGroupUtility& groups = *NodeGroupUtility::instance;
  if (groups.IsCreating(*this)) groups.DoneSelection();
  LogicEditorManager::EndModes();
}

void NodeGroup::DoCollapse() {
  EndOtherModes();
  NodeGroupUtility::Collapse(*this);
  // NodeGroupUtility::Collapse records no change, as loading uses it too, so a collapse by hand
  // does it here.
  LogicEditorManager::AlterChange();
}

// Sets the members loose without removing them. The group node is merely forgotten, so whoever
// wants it off the canvas has to remove it before. A second call does nothing.
void NodeGroup::Dispose() {
  if (!alive) return;
  for (const Ref<LogicEditorNode>& node : nodes) node->nodeGroup = nullptr;
  nodes.clear();
  editorNode = nullptr;
  alive = collapsed = false;
  Object().SetActive(false);
}

}  // namespace game
