#include "editor/graph/canvas/NodeWarnings.h"

#include "base/Numbers.h"
#include "base/Text.h"
#include "editor/graph/canvas/NodeLook.h"
#include "editor/graph/model/LogicEditorManager.h"
#include "editor/graph/model/LogicHelper.h"
#include "editor/graph/model/PathValidator.h"
#include "graphics/Screen.h"
#include "logic/runtime/LogicEditorFacets.h"
#include "ui/common/MUI_Input.h"

namespace game {

BEHAVIOUR_TABLE(NodeWarnings) {}

namespace {

constexpr int kChecksInAFrame = 3;

// The ids in "F1:F2", "F1:500" or "F1|460".
std::vector<std::string> IdsIn(std::string reference) {
  std::ranges::replace(reference, '|', ':');
  std::vector<std::string> ids;
  for (const std::string_view entry : engine::Split(reference, ':'))
    if (!entry.empty() && !engine::ParseInt(entry) && !entry.starts_with("Nation")) ids.emplace_back(entry);
  return ids;
}

bool NeedsAChoice(const LogicEditorNode& node) {
  using enum LogicCondition::eCondition;
  const LogicConditionPtr condition = node.GetCondition();
  if (!condition) return node.GetAction<ILogicNodePicker>() != nullptr;
  constexpr std::array kAboutOneUnit = {fleet_destroyed,   player_at_fleet, docked_in_fleet,
                                        jumpgateCompleted, fleetAlive,      fleetArrived};
  return std::ranges::count(kAboutOneUnit, condition->condition) > 0;
}

}  // namespace

bool NodeWarnings::HasBrokenPath(const LogicEditorNode& node) {
  if (const auto unit = node.GetAction<ILogicLocalizable>(); unit && unit->GetLocationID().empty()) return true;
  const auto reference = LogicHelper::GetIdentifying(node);
  if (!reference || node.GetAction<ILogicIdentifiable>()) return false;
  if (NeedsAChoice(node) && reference->GetIdentifying().empty()) return true;
  return std::ranges::any_of(IdsIn(reference->GetIdentifying()), [&node](const std::string& id) {
    const EntityPtr entity = EntityRegistry::GetItem(id);
    return !entity || PathValidator::Validate(*node.node, *entity) != PathValidator::Attribute::OK;
  });
}

void NodeWarnings::OnCreate() {
  LogicEditorManager::graphChanged.Add(this, [this] { ++version; });
}

void NodeWarnings::OnFrame() {
  if (MUI_Input::drag) return;
  const Vec2 screen(engine::Screen::Width(), engine::Screen::Height());
  const Vec2 low = Vec2(LogicEditorManager::CalculatePosition(Vec2(0))) - 1.0f;
  const Vec2 high = Vec2(LogicEditorManager::CalculatePosition(screen)) + 1.0f;
  int checks = 0;
  for (const Ref<LogicEditorNode>& node : LogicEditorManager::GetNodes()) {
    const Vec2 at(node->Place().LocalPosition());
    if (!node->IsVisible || glm::clamp(at, low, high) != at) continue;
    NodeLook& look = *node->Object().Get<NodeLook>();
    if (std::exchange(look.checkedVersion, version) == version) continue;
    look.hasWarning = HasBrokenPath(*node);
    if (++checks == kChecksInAFrame) return;
  }
}

}  // namespace game
