/*
 * Looks for a reason to warn about a node and stores in its NodeLook whether there is one. OnFrame
 * goes through the nodes in sight and takes those whose checkedVersion differs from the version
 * that graphChanged raises. ReasonFor first asks whether the story reaches the node at all, then
 * whether its place or its reference holds; the first reason found is the one returned.
 */
#include "editor/graph/canvas/NodeWarnings.h"

#include "base/Numbers.h"
#include "base/Text.h"
#include "editor/graph/canvas/NodeLook.h"
#include "editor/graph/model/LogicEditorManager.h"
#include "editor/graph/model/LogicHelper.h"
#include "editor/graph/model/PathTracer.h"
#include "editor/graph/model/PathValidator.h"
#include "graphics/Screen.h"
#include "logic/actions/fleets/LogicActionCreateFleetAtFleet.h"
#include "logic/actions/fleets/SpaceUnitKinds.h"
#include "logic/actions/story/A_BeginChapter.h"
#include "logic/runtime/LogicEditorFacets.h"
#include "ui/common/MUI_Input.h"

namespace game {

BEHAVIOUR_TABLE(NodeWarnings) {}

namespace {

using Attribute = PathValidator::Attribute;

constexpr int kChecksInAFrame = 3;

// The ids in "F1:F2", "F1:500" or "F1|460".
std::vector<std::string> IdsIn(std::string reference) {
  // "F1:500" splits into "F1" and "500"; the number is dropped and {"F1"} remains. "F1|460" goes
  // the same way once its bar is a colon.
  std::ranges::replace(reference, '|', ':');
  std::vector<std::string> ids;
  for (const std::string_view entry : engine::Split(reference, ':'))
    if (!entry.empty() && !engine::ParseInt(entry) && !entry.starts_with("Nation")) ids.emplace_back(entry);
  return ids;
}

// Tells whether an empty reference deserves a warning. A condition of another kind than these six
// may go without one.
bool NeedsAChoice(const LogicEditorNode& node) {
  using enum LogicCondition::eCondition;
  const LogicConditionPtr condition = node.GetCondition();
  if (!condition) return node.GetAction<ILogicNodePicker>() != nullptr;
  constexpr std::array kAboutOneUnit = {fleet_destroyed,   player_at_fleet, docked_in_fleet,
                                        jumpgateCompleted, fleetAlive,      fleetArrived};
  return std::ranges::count(kAboutOneUnit, condition->condition) > 0;
}

// The map gives each structure a place for itself, but a copy begins where its original stands. That is as it should be
// when the one is built after the other is gone, or each in a branch of its own.
bool SharesItsPlace(const SpaceLogicUnit& unit) {
  if (!SpaceUnitKinds::DefaultFilterStructures(unit)) return false;
  // The plain comparisons come first, as Validate walks back through the graph. It is asked both
  // ways, since either of the two units may be the later one.
  return std::ranges::any_of(EntityRegistry::GetItems<SpaceLogicUnit>(), [&unit](const auto& other) {
    return other.get() != &unit && other->createAtLocation == unit.createAtLocation &&
           other->SystemID == unit.SystemID && SpaceUnitKinds::DefaultFilterStructures(*other) &&
           (PathValidator::Validate(*unit.Node->node, *other) == Attribute::OK ||
            PathValidator::Validate(*other->Node->node, unit) == Attribute::OK);
  });
}

const char* ReasonForHost(const LogicEditorNode& guest, const std::string& id) {
  const EntityPtr host = EntityRegistry::GetItem(id);
  if (!host) return "tChooseLocation";
  // Where a fleet has fallen another one can still be created.
  const bool hasPlace = PathValidator::Has(PathValidator::Validate(*guest.node, *host), Attribute::OK);
  return hasPlace ? nullptr : "tEditorItemMissingContent";
}

const char* ReasonForPlace(const LogicEditorNode& node) {
  const auto placed = node.GetAction<ILogicLocalizable>();
  if (!placed) return nullptr;
  const std::string place = placed->GetLocationID();
  if (place.empty()) return "tChooseLocation";
  // For this action the place is the id of an entity, which has to exist when the story comes to
  // the node.
  if (node.GetAction<LogicActionCreateFleetAtFleet>()) return ReasonForHost(node, place);
  const auto unit = node.GetAction<SpaceLogicUnit>();
  return unit && SharesItsPlace(*unit) ? "tPickErrStationOnlyOne" : nullptr;
}

const char* ReasonForReference(const LogicEditorNode& node) {
  const auto reference = LogicHelper::GetIdentifying(node);
  if (!reference) return nullptr;
  if (NeedsAChoice(node) && reference->GetIdentifying().empty()) return "tSelectListitem";
  for (const std::string& id : IdsIn(reference->GetIdentifying())) {
    const EntityPtr entity = EntityRegistry::GetItem(id);
    if (!entity) return "tSelectListitem";
    const Attribute state = PathValidator::Validate(*node.node, *entity);
    // The state can hold several attributes at once: OK alone passes, OK among others gives
    // "tEditorItemDisposed", and a state without OK gives "tEditorItemMissingContent".
    if (state != Attribute::OK)
      return PathValidator::Has(state, Attribute::OK) ? "tEditorItemDisposed" : "tEditorItemMissingContent";
  }
  return nullptr;
}

}  // namespace

const char* NodeWarnings::ReasonFor(const LogicEditorNode& node) {
  if (!node.node) return nullptr;  // a collapsed group
  const bool isBeginning = LogicEditorManager::IsInitialNode(node) || node.GetAction<A_BeginChapter>();
  // A node with nothing before it is accepted only as the initial node or as the beginning of a
  // chapter.
  if (Node::IsRoot(*node.node) && !isBeginning) return "tEditorItemUnreached";
  if (!PathTracer_V2::HasRoot(*node.node)) return "tEditorItemNeverReached";  // it follows a ring, or is part of one
  return node.GetAction<ILogicIdentifiable>() ? ReasonForPlace(node) : ReasonForReference(node);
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
    // clamp leaves a point inside the view unchanged. Nodes out of sight keep their old
    // checkedVersion, and so get their check when they come into view.
    if (!node->IsVisible || glm::clamp(at, low, high) != at) continue;
    NodeLook& look = *node->Object().Get<NodeLook>();
    if (std::exchange(look.checkedVersion, version) == version) continue;
    look.hasWarning = ReasonFor(*node) != nullptr;
    // Nodes checked so far carry the current version, so the next frame goes on with the others:
    // 30 unchecked ones in sight take 10 frames.
    if (++checks == kChecksInAFrame) return;
  }
}

}  // namespace game
