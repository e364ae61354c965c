/*
 * Builds and takes apart the ids and references that tie nodes to entities, and tells which nodes
 * end an entity. The functions keep no state between calls: they work on the node they are given
 * and ask EntityRegistry for the entities. GetIndexedIdentifiable and SetIndexedIdentifiable split
 * a reference in the same way, so an index means the same entry to both. The finalization test for
 * a node picks its action or its condition and leaves the answer to the overload for it.
 */
#include "editor/graph/model/LogicHelper.h"

#include "base/Numbers.h"
#include "core/services/Trl.h"
#include "editor/graph/model/EntityRegistry.h"
#include "editor/graph/model/LogicEditorNode.h"
#include "logic/actions/fleets/A_CreateFleet.h"
#include "logic/actions/fleets/A_Create_Ground_Station.h"
#include "logic/actions/fleets/A_Create_Space_Station.h"
#include "logic/actions/fleets/ActionOnFleet.h"
#include "logic/actions/story/A_EndChapter.h"
#include "logic/actions/story/A_QuestLog_Add.h"
#include "logic/actions/story/A_QuestLog_Remove.h"
#include "logic/actions/story/ActionsWithoutValues.h"
#include "logic/actions/world/A_CreateJumpgate.h"
#include "logic/runtime/LogicInterfaces.h"
#include "logic/runtime/LogicKind.h"

namespace game {

// Looks for the exact name, so a kind derived from a listed one needs an entry of its own. Kinds
// may share a prefix, as fleets and jumpgates do with "F".
std::string LogicHelper::GetPID(const LogicKind& kind) {
  static const std::map<std::string_view, std::string> prefixes = {
      {"A_CreateFleet", "F"},           {"LogicActionCreateFleetAtFleet", "F"}, {"A_CreateJumpgate", "F"},
      {"A_Create_Space_Station", "SS"}, {"A_Create_Ground_Station", "GS"},      {"A_QuestLog_Add", "Q"},
      {"LogicNationName", "Nation"},    {"A_Set_Nation_Name", "Nation"},        {"A_BeginChapter", "CH"}};
  const auto found = prefixes.find(kind.name);
  return found == prefixes.end() ? "" : found->second;
}

int LogicHelper::PIDToInt(const ILogicIdentifiable& e) {
  const std::string id = e.GetID();
  const size_t prefix = e.GetPID().size();
  // "F12" with the prefix "F" gives 12. The prefix is skipped by its length and not compared. An
  // id shorter than its prefix is caught first, because substr would throw.
  return id.size() < prefix ? -1 : engine::IntOr(std::string_view(id).substr(prefix), -1);
}

bool LogicHelper::IsValidName(std::string_view name) {
  return std::ranges::none_of(name, [](char c) {
    // Where char is signed, the bytes of letters beyond ASCII are negative; the test for c >= 0
    // lets them pass. ":" is refused, among others, since it separates the entries of a reference.
    return (c >= 0 && c < 32) || std::string_view("!@`~$%^&*=+,.;:'\"?><{}/\\|").find(c) != std::string_view::npos;
  });
}

std::string LogicHelper::GetUnitName(EntityKind kind) {
  if (kind == EntityKind::Of<A_CreateFleet>()) return Trl::Get("tFleet");
  if (kind == EntityKind::Of<A_Create_Space_Station>()) return Trl::Get("tSpaceStation");
  if (kind == EntityKind::Of<A_Create_Ground_Station>()) return Trl::Get("tGroundStation");
  if (kind == EntityKind::Of<A_CreateJumpgate>()) return Trl::Get("tJumpgate");
  return "";
}

std::string LogicHelper::GetIdentifyingArrayItem(const ILogicNodeIdentifying& r, int idx) {
  // An empty entry and a missing one look the same here; GetIndexedIdentifiable tells them apart.
  return GetIndexedIdentifiable(r, idx).value_or("");
}

std::optional<std::string> LogicHelper::GetIndexedIdentifiable(const ILogicNodeIdentifying& r, int idx) {
  // Must outlive the entries, which are views into it.
  const std::string reference = r.GetIdentifying();
  const std::vector<std::string_view> entries = engine::Split(reference, ':');
  if (idx < 0 || idx >= int(entries.size())) return std::nullopt;
  return std::string(entries[size_t(idx)]);
}

void LogicHelper::SetIndexedIdentifiable(ILogicNodeIdentifying& r, int idx, const std::string& val) {
  if (idx == 0) return r.SetIdentifying(val);
  const std::string reference = r.GetIdentifying();
  const std::vector<std::string_view> pieces = engine::Split(reference, ':');
  if (idx < 0 || idx >= int(pieces.size())) return;
  std::vector<std::string> entries(pieces.begin(), pieces.end());
  // In "F1:F2:F3", index 1 with "F9" gives "F1:F9:F3". Index 3 changes nothing: an entry is never
  // appended.
  entries[size_t(idx)] = val;
  r.SetIdentifying(engine::Join(entries, ":"));
}

std::shared_ptr<ILogicNodeIdentifying> LogicHelper::GetIdentifying(const LogicEditorNode& n) {
  return std::dynamic_pointer_cast<ILogicNodeIdentifying>(n.LogicRef());
}

std::vector<EntityPtr> LogicHelper::GetIdentifiable(const Node& n) {
  // What the node itself creates comes before anything it refers to.
  if (EntityPtr own = n.logicNode->GetAction<ILogicIdentifiable>()) return {own};
  const auto identifying = GetIdentifying(*n.logicNode);
  if (!identifying) return {};
  const std::string reference = identifying->GetIdentifying();
  // A condition's reference is looked up as one id, even when it is empty or holds a ":". Only
  // actions give an empty list or several entities here.
  if (n.type == Node::Type::Action) {
    if (reference.empty()) return {};
    if (reference.find(':') != std::string::npos) return EntityRegistry::GetItems(*identifying);
  }
  return {EntityRegistry::GetItem(reference)};
}

std::vector<int> LogicHelper::GetSuccessorIds(const LogicEditorNode& node) {
  std::vector<int> ids;
  if (!node.node) return ids;
  for (const Node* const next : node.node->next) ids.push_back(next->logicNode->id);
  return ids;
}

// With successors 4, 7 and 9, the id 7 gives 7, 4, 9: the others keep their order. An id that is
// not among them changes nothing.
void LogicHelper::PutSuccessorFirst(LogicEditorNode& node, int id) {
  if (node.node)
    std::ranges::stable_partition(node.node->next, [id](const Node* next) { return next->logicNode->id == id; });
}

bool LogicHelper::IsSuppressingFinalization(const Node& node, NodeFinalizationType finalizationType) {
  const auto asksFor = [finalizationType](NodeFinalizationType type) {
    // The types are bits: All (255) contains both Action (1) and Condition (2), None contains
    // neither.
    return (int(finalizationType) & int(type)) != 0;
  };
  // A node with an action is judged by that alone.
  if (const LogicActionPtr action = node.logicNode->GetAction())
    return asksFor(NodeFinalizationType::Action) && IsSuppressingFinalization(*action);
  const LogicConditionPtr condition = node.logicNode->GetCondition();
  return condition && asksFor(NodeFinalizationType::Condition) && IsSuppressingFinalization(*condition);
}

bool LogicHelper::IsSuppressingFinalization(const LogicAction& action) {
  const LogicKind& kind = action.GetKind();
  return kind.Is(A_QuestLog_Remove::StaticKind()) || kind.Is(A_DestroyFleet::StaticKind()) ||
         kind.Is(A_EndChapter::StaticKind());
}

bool LogicHelper::IsSuppressingFinalization(const LogicCondition& condition) {
  return condition.condition == LogicCondition::eCondition::fleet_destroyed;
}

bool LogicHelper::IsTypeFinalizer(const LogicKind& kind) {
  return kind.Is(A_QuestLog_ClearAll::StaticKind());
}

bool LogicHelper::IsSameTypeFinalizer(const LogicKind& finalizer, const LogicKind& kind) {
  // True for one pair only: clearing the quest log and adding to it.
  return IsTypeFinalizer(finalizer) && kind.Is(A_QuestLog_Add::StaticKind());
}

}  // namespace game
