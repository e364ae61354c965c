/*
 * Turns the saved graph of conditions and actions into LogicNodes, which hold conditions and the
 * actions behind them. The graph is read into nodes_, where next and prev keep the edges in both
 * directions. Alternatives are merged, and elements that must begin a LogicNode are marked. Then
 * walks from the roots gather chains into nodes and add an activation where one leads to another.
 * Such an edge is taken out of prev, and an element whose prev has become empty is a root of the
 * next wave. The steps in Compile depend on this order.
 */
#include "logic/files/LogicCompiler.h"

#include <nlohmann/json.hpp>

#include "base/Log.h"
#include "base/Random.h"
#include "base/Text.h"
#include "editor/graph/model/LogicEditorNationConfig.h"
#include "editor/graph/model/LogicHelper.h"
#include "logic/actions/fleets/SetDefaultStarSystem.h"
#include "logic/actions/story/A_BeginChapter.h"
#include "logic/actions/story/A_Dialoque_Question.h"
#include "logic/actions/story/A_Node_Activate.h"
#include "logic/actions/story/A_SingleConditionPath.h"
#include "logic/actions/world/A_Set_Relation.h"
#include "logic/campaigns/LogicEditorDialogs.h"
#include "logic/files/LogicEditorSerializer.h"
#include "logic/runtime/LogicNode.h"

namespace game {
namespace {

// Negative, so that it cannot meet the id of a node from the file; those count from 0.
constexpr int kNationsNode = -1000;

template <class Action>
bool IsAction(const int typeId) {
  // There is one static per Action type, so each index is looked up only once.
  static const int index = LogicEditorSerializer::GetActionIndex(Action::StaticKind());
  return typeId == index;
}

const LogicKind* KindOf(int typeId) {
  const auto& kinds = LogicEditorSerializer::Actions();
  return typeId >= 0 && size_t(typeId) < kinds.size() ? kinds[size_t(typeId)] : nullptr;
}

// Takes out a single entry, because two edges between the same nodes stand in the lists twice and
// are undone one by one.
template <class T>
void EraseFirst(std::vector<T>& list, const T& value) {
  const auto found = std::ranges::find(list, value);
  if (found != list.end()) list.erase(found);
}

}  // namespace

// Gives the index of the first node that is neither action (0) nor condition (1). A filled "nodes"
// that is no array counts as unreadable at index 0.
int LogicCompiler::FindUnreadable(const engine::Json& file) {
  if (!file.is_object()) return kNoFile;
  const engine::Json& nodes = engine::JsonMember(file, "nodes");
  for (size_t i = 0; i < nodes.size(); ++i) {
    const int type = nodes.is_array() ? engine::JsonInt(nodes[i], "t", -1) : -1;
    if (type != 0 && type != 1) return int(i);
  }
  return kAllReadable;
}

bool LogicCompiler::Compile() {
  const int unreadable = FindUnreadable(file_);
  if (unreadable == kNoFile) return false;
  if (unreadable != kAllReadable) {
    engine::Log::Error(fmt::format("Invalid node type on load, index {}", unreadable));
    return false;
  }
  ReadNodes();
  // Load empties the store first, so it is called only when the file brings dialogues; otherwise
  // the texts already there stay.
  if (file_.contains("dialogs")) LogicEditorDialogs::Load(engine::JsonText(file_, "dialogs"));
  LogicEditorNationConfig::Load(engine::JsonText(file_, "nations"));
  AddBaseNations();
  SetupConnections();
  MergeLogicalOR();
  FindStarts();

  // Chains that nothing leads to begin with the game; the others follow in waves, each behind those that activate it.
  bool setActive = true;
  for (std::vector<int> roots = FindRoots(); !roots.empty(); roots = FindRoots()) {
    for (const int root : roots) ParseLogicRoot(nodes_[size_t(root)], setActive);
    setActive = false;
  }
  MarkNodes();
  return true;
}

void LogicCompiler::ReadNodes() {
  const engine::Json& saved = engine::JsonMember(file_, "nodes");
  nodes_.resize(saved.size());
  for (size_t i = 0; i < saved.size(); ++i) {
    NodeData& n = nodes_[i];
    n.id = int(i);
    // Points into file_, which must stay unchanged while nodes_ is in use.
    n.saved = &saved[i];
    n.isCondition = engine::JsonInt(saved[i], "t") == 1;
    n.typeId = engine::JsonInt(saved[i], "i", -1);
  }
}

void LogicCompiler::AddBaseNations() {
  const auto node = std::make_shared<LogicNode>();
  node->name = "Nations";
  node->id = kNationsNode;
  node->isActive = true;
  // Each pair comes once, with the higher number first: three nations give 1-0, 2-1 and 2-0. The
  // enemies come from the nation configuration, which has to be loaded before.
  for (int a = 0; a < Nations::Count; ++a) {
    for (int b = a - 1; b >= 0; --b) {
      const auto relation = std::make_shared<A_Set_Relation>();
      relation->nationA = eNation(a);
      relation->nationB = eNation(b);
      relation->enemy = LogicEditorNationConfig::AreEnemies(a, b);
      node->actions.push_back(relation);
    }
  }
  compiled_.push_back(node);
}

// Writes each edge into next of its source and prev of its target. An edge from a node to itself
// is left out: the node would wait for itself and never become a root.
void LogicCompiler::SetupConnections() {
  for (NodeData& n : nodes_) {
    const engine::Json& successors = engine::JsonMember(*n.saved, "n");
    if (!successors.is_array()) continue;
    for (const engine::Json& successor : successors) {
      if (!successor.is_number_integer()) continue;
      // Read with 64 bits, so that a number too large for an int is refused instead of being cut
      // down to a valid index.
      const auto to = successor.get<int64_t>();
      if (to < 0 || to >= int64_t(nodes_.size())) continue;  // it was not written with the others
      if (to == n.id) {
        engine::Log::Error(fmt::format("[Connection anomaly] Node is connecting itself -> {} {}", n.id, DebugNode(n)));
        continue;
      }
      n.next.push_back(int(to));
      nodes_[size_t(to)].prev.push_back(n.id);
    }
  }
}

// Where conditions part after one element and meet again at the next, any of them will do: they become one node.
void LogicCompiler::MergeLogicalOR() {
  for (NodeData& n : nodes_) {
    if (n.prev.size() < 2) continue;
    std::vector<int> alternatives;
    for (const int id : n.prev) {
      const NodeData& before = nodes_[size_t(id)];
      const bool isAnswer =
          std::ranges::any_of(before.prev, [this](int from) { return IsSelfCalling(nodes_[size_t(from)]); });
      // A condition that also leads elsewhere stays alone, or its other path would open through
      // any of the alternatives. One behind a self-calling node stays alone because it is
      // activated by its own id.
      if (before.isCondition && before.next.size() == 1 && !isAnswer) alternatives.push_back(id);
    }
    while (!alternatives.empty()) {
      // Only conditions with the same predecessors belong together: of C2 and C3 behind A1 and C4
      // behind A0, the first two merge and C4 stays. The first alternative matches itself, so each
      // round shortens the list.
      const std::vector<int> from = nodes_[size_t(alternatives[0])].prev;
      std::vector<int> together;
      std::erase_if(alternatives, [&](int id) {
        const bool isOne = nodes_[size_t(id)].prev == from;
        if (isOne) together.push_back(id);
        return isOne;
      });
      if (together.size() > 1) MergeLogicalOR(together, n);
    }
  }
}

// Gathers the conditions in one node that carries the id of the first. With A1 leading to C2 and
// C3, and both to A4, A1 keeps only C2 as its successor, node C2 holds both conditions, and A4 has
// C2 as its single predecessor.
void LogicCompiler::MergeLogicalOR(const std::vector<int>& conditions, NodeData& n) {
  NodeData& first = nodes_[size_t(conditions[0])];
  const LogicNodePtr node = CreateNode(first);
  node->allConditionsTrue = false;
  for (const int before : first.prev)
    for (size_t i = 1; i < conditions.size(); ++i) EraseFirst(nodes_[size_t(before)].next, conditions[i]);
  // Asked here, because the loop below empties first.prev.
  const bool isReached = !first.prev.empty();
  for (size_t i = conditions.size(); i-- > 0;) {
    NodeData& condition = nodes_[size_t(conditions[i])];
    SetupLogicNode(condition, node);
    condition.prev.clear();
    EraseFirst(n.prev, condition.id);
  }
  // With nothing in front of the alternatives, nothing activates them, and an action behind them stands for itself.
  if (isReached || n.isCondition || !n.prev.empty()) n.prev.push_back(first.id);
  first.branched = first.merged = true;
}

void LogicCompiler::FindStarts() {
  // Counted up before use, so groups begin with 1 and a pathGroup of 0 means that the condition is
  // behind no fork.
  int forks = 0;
  for (NodeData& n : nodes_) {
    n.startsNode = NeedsNodeOfItsOwn(n);
    if (n.isCondition || !IsAction<A_SingleConditionPath>(n.typeId)) continue;
    ++forks;
    for (const int id : n.next)
      if (nodes_[size_t(id)].isCondition) nodes_[size_t(id)].pathGroup = forks;
  }
}

// Reads prev and merged as MergeLogicalOR left them, so it has to run before the walks take edges
// away and FindRoots resets merged.
bool LogicCompiler::NeedsNodeOfItsOwn(const NodeData& n) const {
  if (n.merged) return true;
  if (n.prev.empty()) return n.isCondition;
  if (n.prev.size() > 1) return true;
  const NodeData& before = nodes_[size_t(n.prev[0])];
  // What a question or an activation leads to is called by its id, so there must be a LogicNode
  // with that id.
  if (IsSelfCalling(before)) return true;
  // A node asks all its conditions before any action, and a fork must wait on each of its paths.
  if (n.isCondition) return !before.isCondition || before.next.size() > 1 || before.merged;
  // A question has its node to itself, so that it can be asked again when the game was closed over it.
  return IsAction<A_BeginChapter>(n.typeId) || IsAction<A_Dialoque_Question>(n.typeId);
}

std::vector<int> LogicCompiler::FindRoots() {
  std::vector<int> roots;
  for (NodeData& n : nodes_) {
    if ((n.merged || !n.createdNode) && n.prev.empty()) roots.push_back(n.id);
    // A merged node has its LogicNode already and is a root just once, to have its successors
    // walked. Without this reset it would be found again each time, and the loop in Compile would
    // not end.
    n.merged = false;
  }
  if (!roots.empty()) return roots;
  // Every element left waits for another, so there is a loop among them. It is entered where
  // compiled nodes lead in: with A4 to A5, A5 to A6 and A6 back to A5, the walk from A4 made A5 an
  // entry point, and A5 is the root now.
  for (const NodeData& n : nodes_)
    if (!n.createdNode && n.entryPoint) roots.push_back(n.id);
  if (!roots.empty()) return roots;
  // The empty result ends the loop in Compile; these elements get no LogicNode.
  for (const NodeData& n : nodes_)
    if (!n.createdNode) engine::Log::Error("Logic parser cannot find loop entry point on node " + DebugNode(n));
  return roots;
}

// Walks depth first from the root and gathers into its node what needs none of its own. The path
// is a stack of elements, each with the index of the successor to visit next, so a long chain does
// not become deep recursion.
void LogicCompiler::ParseLogicRoot(NodeData& root, bool setActive) {
  Path path;
  if (!root.createdNode) {
    const LogicNodePtr node = CreateNode(root);
    // Set before Join, which may switch the node off again for a later chapter.
    node->isActive = setActive;
    Join(root, node, path);
  } else if (root.branched) {
    // A merged node was created with its conditions; what is missing are the actions behind them.
    ClosePathsOfFork(root, *root.createdNode);
    path.emplace_back(root.id, 0);
  }
  const LogicNodePtr current = root.createdNode;
  while (!path.empty()) {
    auto& [id, next] = path.back();
    NodeData& from = nodes_[size_t(id)];
    if (next == from.next.size()) {
      path.pop_back();
      continue;
    }
    // The index moves on before Join, which may add to path and so invalidate the references to
    // its last entry.
    NodeData& to = nodes_[size_t(from.next[next++])];
    if (!to.createdNode && !to.startsNode) {
      Join(to, current, path);
      continue;
    }
    // Actions that lead back to themselves without any condition are not repeated, unless an answer began them.
    if (to.createdNode == current && !to.isCondition && (to.branched || !to.entryPoint)) continue;
    // Remembers that a chain leads into this action, which is to start its own node. When its
    // chain comes back to it later, the test above sees this and adds no activation.
    if (!to.createdNode && !to.isCondition) to.branched = true;
    // The target's LogicNode may not exist yet. The id is enough, as it will be created under the
    // same one.
    AddNodeNextCall(*current, to);
    UnchainNodes(from, to);
  }
}

// Adds n to the current node. Unless n activates its successors itself, it goes on the path, so
// that the walk continues behind it.
void LogicCompiler::Join(NodeData& n, const LogicNodePtr& current, Path& path) {
  const LogicActionPtr action = SetupLogicNode(n, current);
  ClosePathsOfFork(n, *current);
  if (const auto* chapter = dynamic_cast<const A_BeginChapter*>(action.get());
      chapter && LogicHelper::PIDToInt(*chapter) != 1) {
    current->isActive = false;  // until the chapter before it is finished
  }
  if (!IsSelfCalling(n)) {
    path.emplace_back(n.id, 0);
    return;
  }
  if (auto* question = dynamic_cast<A_Dialoque_Question*>(action.get())) LinkAnswers(*question, n);
  if (auto* activation = dynamic_cast<A_Node_Activate*>(action.get())) LinkTarget(*activation, n);
  // No activation is added for these successors, but they must still lose n as a predecessor, or
  // they would not become roots.
  for (const int id : n.next) UnchainNodes(n, nodes_[size_t(id)]);
}

// A text is known by its number, so that an episode does not pass for the next one that is built like it.
void LogicCompiler::MarkNodes() {
  int mark = 0;
  for (const NodeData& n : nodes_) {
    const bool isText = !n.isCondition && (IsAction<A_Dialoque>(n.typeId) || IsAction<A_Dialoque_Question>(n.typeId));
    const std::string values = isText ? engine::JsonText(*n.saved, "s") : "";
    const std::string_view text = engine::Split(values, ';').front();
    // Each mark is seeded with the one before, so it depends on all earlier elements of the file
    // as well: a change at one place alters the marks from there on, while those before it stay.
    mark = engine::Random::SeedOf(fmt::format("{} {} {} {}", mark, n.isCondition, isText ? -1 : n.typeId, text));
    // Elements that were joined to another's node take part in the chain of marks, but only the
    // one that gave the node its id sets its mark.
    if (n.createdNode && n.createdNode->id == n.id) n.createdNode->mark = mark;
  }
}

LogicNodePtr LogicCompiler::CreateNode(const NodeData& n) {
  const auto node = std::make_shared<LogicNode>();
  node->name = fmt::format("{}{}", n.isCondition ? 'C' : 'A', n.id);
  node->id = n.id;
  compiled_.push_back(node);
  return node;
}

LogicActionPtr LogicCompiler::SetupLogicNode(NodeData& n, const LogicNodePtr& target) {
  // Set even when the action turns out to be unknown, so that the element counts as compiled and
  // the walk goes on to its successors.
  n.createdNode = target;
  const std::string parameters = engine::JsonText(*n.saved, "s");
  if (n.isCondition) {
    const auto condition = std::make_shared<LogicCondition>();
    // An unknown number becomes num instead of being dropped, which would leave the node with one
    // condition fewer.
    condition->condition =
        engine::EnumByNumber<LogicCondition::eCondition>(n.typeId).value_or(LogicCondition::eCondition::num);
    condition->Load(parameters);
    target->conditions.push_back(condition);
    return nullptr;
  }
  // The star system is set by an action of its own right before this one: an "l" of 7 gives the id
  // S7, and -1 or no entry adds nothing.
  if (const int star = engine::JsonInt(*n.saved, "l", -1); star != -1) {
    const auto prefix = std::make_shared<SetDefaultStarSystem>();
    prefix->id = fmt::format("S{}", star);
    target->actions.push_back(prefix);
  }
  const LogicKind* kind = KindOf(n.typeId);
  const LogicActionPtr action = kind ? LogicAction::Create(*kind) : nullptr;
  if (!action) return nullptr;  // of a newer game, or damaged: the story goes on without it
  auto* serializable = dynamic_cast<ILogicNodeSerializable*>(action.get());
  if (serializable && !parameters.empty()) serializable->Load(parameters);
  target->actions.push_back(action);
  return action;
}

void LogicCompiler::ClosePathsOfFork(const NodeData& n, LogicNode& target) const {
  // Join calls this right after adding the condition, so the closing action stands before the
  // actions of the path. All conditions directly behind one fork share its number.
  if (n.pathGroup == 0) return;
  const auto closing = std::make_shared<A_SingleConditionPath>();
  closing->ID = n.pathGroup;
  target.actions.push_back(closing);
}

// Files hold the numbers that the targets had while the graph was drawn. The edges tell which nodes they are now.
void LogicCompiler::LinkAnswers(A_Dialoque_Question& question, const NodeData& n) const {
  if (n.next.empty()) engine::Log::Warning("No outer connection for A_Dialog_Question on node - " + DebugNode(n));
  question.LinkAnswers(n.next);
}

void LogicCompiler::LinkTarget(A_Node_Activate& activation, const NodeData& n) const {
  if (n.next.empty()) {
    engine::Log::Warning("No outer connection for A_Node_Activate on node - " + DebugNode(n));
    activation.id = A_Node_Activate::kNone;
    return;
  }
  // Only the first edge counts. In contrast to the calls from AddNodeNextCall, force is set here.
  activation.id = n.next[0];
  activation.force = true;
}

void LogicCompiler::AddNodeNextCall(LogicNode& target, const NodeData& n) {
  const auto call = std::make_shared<A_Node_Activate>();
  call->id = n.id;
  target.actions.push_back(call);
}

// Once the last predecessor is gone, FindRoots takes the element as a root. If a loop keeps one in
// place, entryPoint lets it be chosen all the same.
void LogicCompiler::UnchainNodes(const NodeData& from, NodeData& to) {
  EraseFirst(to.prev, from.id);
  to.entryPoint = true;
}

// These activate what follows them on their own.
bool LogicCompiler::IsSelfCalling(const NodeData& n) const {
  return !n.isCondition && (IsAction<A_Node_Activate>(n.typeId) || IsAction<A_Dialoque_Question>(n.typeId));
}

std::string LogicCompiler::DebugNode(const NodeData& n) const {
  const LogicKind* kind = KindOf(n.typeId);
  const std::string type = n.isCondition ? engine::NamesOf<LogicCondition::eCondition>().Name(n.typeId)
                           : kind        ? kind->name
                                         : "";
  return fmt::format("{} nodetype {} type {} merged? {} branched? {} created node: {} prev: {} next: {}", n.id,
                     n.isCondition ? "Condition" : "Action", type, n.merged ? "True" : "False",
                     n.branched ? "True" : "False", n.createdNode ? n.createdNode->name : "", n.prev.size(),
                     n.next.size());
}

}  // namespace game
