/*
 * Keeps the state of one canvas node through its rounds in the pool and announces what changes in
 * its looks. CreateModel decides whether it can hold an action or a condition, SetAlive clears the
 * looks of its last use, and Dispose drops the model and hides it. Titles and icons are derived
 * from the element it holds, so they have to be updated after that is set or altered. Those who
 * draw it learn of this through lookChanged.
 */
#include "editor/graph/model/LogicEditorNode.h"

#include "base/Log.h"
#include "editor/graph/canvas/SnapToGrid.h"
#include "editor/graph/model/EntityRegistry.h"
#include "editor/graph/model/LogicEditorNodeHelper.h"
#include "editor/graph/model/NodeTypeListitem.h"
#include "logic/runtime/LogicEditorFacets.h"
#include "logic/runtime/LogicIcons.h"
#include "physics/Collider.h"

namespace game {

BEHAVIOUR_TABLE(LogicEditorNode) {
  table.Fields<&LogicEditorNode::nodeCollider>();
}

void LogicEditorNode::CreateModel(Type type) {
  node = nullptr;
  if (type == Type::Action) node = std::make_unique<ActionNode>(this);
  if (type == Type::Condition) node = std::make_unique<ConditionNode>(this);
}

LogicActionPtr LogicEditorNode::GetAction() const {
  return node && node->type == Node::Type::Action ? static_cast<ActionNode&>(*node).action : nullptr;
}
LogicConditionPtr LogicEditorNode::GetCondition() const {
  return node && node->type == Node::Type::Condition ? static_cast<ConditionNode&>(*node).condition : nullptr;
}
void LogicEditorNode::SetAction(LogicActionPtr action) {
  if (auto* const model = dynamic_cast<ActionNode*>(node.get())) model->action = std::move(action);
}
void LogicEditorNode::SetCondition(LogicConditionPtr condition) {
  if (auto* const model = dynamic_cast<ConditionNode*>(node.get())) model->condition = std::move(condition);
}
std::shared_ptr<ILogicEntity> LogicEditorNode::LogicRef() const {
  if (LogicActionPtr action = GetAction()) return action;
  return GetCondition();
}

// Only the looks are reset. The id, the group, the place and the model stay as they are, so
// whoever takes a node from the pool has to set them.
void LogicEditorNode::SetAlive() {
  alive = true;
  kindTitle = upperTitle = lowerTitle = "";
  icon = smallIcon = {};
  selection = SelectType::Default;
  ToggleVisibility(true);
}

// The state is changed before ToggleVisibility announces it, so listeners already find a node that
// is not alive and has no model.
void LogicEditorNode::Dispose() {
  if (!alive) return;
  alive = false;
  node = nullptr;
  ToggleVisibility(false);
}

void LogicEditorNode::ToggleVisibility(bool visible) {
  IsVisible = visible;
  if (nodeCollider) nodeCollider->SetEnabled(visible);
  lookChanged(*this);
}

void LogicEditorNode::SetSelection(SelectType type) {
  if (std::exchange(selection, type) != type) lookChanged(*this);
}

// The place is not snapped while the node is moved; OnLeave does that at the end.
void LogicEditorNode::OnMove(Vec3 position) {
  Place().SetLocalPosition(position);
  nodeMoved(*this, position);
}

void LogicEditorNode::OnLeave() {
  Place().SetLocalPosition(SnapToGrid::Snap(Place().LocalPosition()));
}

void LogicEditorNode::OnDestroy() {
  EntityRegistry::RemoveItem(*this);
  node = nullptr;
}

void LogicEditorNode::UpdateTitle() {
  constexpr int kLongestTitle = 16;
  std::vector<std::string> lines = LogicEditorNodeHelper::GetTitleLines(*this);
  // There may be fewer lines than two, even none; this makes both indices below valid and leaves
  // missing ones empty.
  lines.resize(2);
  kindTitle = GetName();
  upperTitle = TrimLongString(lines[0], kLongestTitle);
  lowerTitle = TrimLongString(lines[1], kLongestTitle);
  // UpdateIcon announces the new look itself, so a second call of lookChanged is not needed.
  if (GetAction<ILogicNodeDisplayIcon>()) return UpdateIcon();  // its icons tell of its values, too
  lookChanged(*this);
}

std::string LogicEditorNode::TrimLongString(std::string_view str, int max) {
  if (engine::CutCharacters(str, max - 1).empty()) return std::string(str);
  return std::string(engine::Trim(engine::CutCharacters(str, 0, max))) + "…";
}

// The action's own icons go first, then those listed for its kind. If there are neither, an icon
// that the node already has is kept.
void LogicEditorNode::UpdateIcon() {
  if (const auto own = GetAction<ILogicNodeDisplayIcon>()) return UpdateIcon(own->GetLargeIcon(), own->GetSmallIcon());
  if (const UI::TreeViewItem* const item = node ? NodeTypeListitem::GetItem(*node) : nullptr) return UpdateIcon(*item);
  engine::Log::Error("Nie znaleziono ikonki dla noda " + Object().GetName());
  if (icon.IsNone()) UpdateIcon(LogicIcons::Operand::Node, {});  // files may hold kinds that are not offered
}

void LogicEditorNode::UpdateIcon(const UI::TreeViewItem& item) {
  const auto [large, small] = NodeTypeListitem::GetIcons(item);
  UpdateIcon(large, small);
}

void LogicEditorNode::UpdateIcon(AnyEnum iconL, AnyEnum iconS) {
  icon = iconL;
  // A small icon is dropped when there is no large one, or when it would only repeat it.
  smallIcon = iconL.IsNone() || iconS == iconL ? AnyEnum() : iconS;
  lookChanged(*this);
}

std::string LogicEditorNode::GetID() const {
  return engine::ToText(id);
}
void LogicEditorNode::SetID(const std::string& number) {
  // Text that is no number leaves the id as it was.
  id = engine::IntOr(number, id);
}
std::string LogicEditorNode::GetName() const {
  return LogicEditorNodeHelper::GetNodeTitle(*this);
}
void LogicEditorNode::SetName(const std::string&) {
  throw std::logic_error("A node is named after its kind");
}
std::string LogicEditorNode::ToString() const {
  return fmt::format("{} {}", id, Object().GetName());
}

}  // namespace game
