// The half of LogicEditorSerializer that works on the editor's canvas. In a file a node is known by its place in the
// list, on the canvas by its id; the two are the same only right after a load.
#include <nlohmann/json.hpp>

#include "base/Log.h"
#include "editor/graph/edges/LogicNodeDrawer.h"
#include "editor/graph/model/LogicEditorManager.h"
#include "editor/graph/model/LogicEditorNationConfig.h"
#include "editor/graph/model/LogicHelper.h"
#include "editor/graph/model/UnknownAction.h"
#include "logic/actions/fleets/A_CreateFleet.h"
#include "logic/actions/story/A_Dialoque_Question.h"
#include "logic/actions/story/A_Node_Activate.h"
#include "logic/campaigns/Campaign.h"
#include "logic/campaigns/LogicEditorDialogs.h"
#include "logic/campaigns/StandardCampaignLocalization.h"
#include "logic/files/LogicCompiler.h"
#include "logic/files/LogicEditorSerializer.h"
#include "universe/fleets/FleetMapSelection.h"

namespace game {
namespace {

using engine::Json;
using CanvasNodes = std::vector<Ref<LogicEditorNode>>;

// A fleet that is created at another unit goes along when the author moves that one to another star system.
void FollowHostsIntoTheirSystems() {
  // Each fleet walks up its whole chain of hosts and takes the system of every one it meets, so
  // the last host wins. If C is created at B and B at A, C first gets B's system and then A's,
  // whatever the order in which the fleets are visited. A host that is not found ends the walk,
  // and the fleet keeps the system it had by then.
  const auto fleets = EntityRegistry::GetItems<A_CreateFleet>();
  for (const auto& fleet : fleets) {
    std::shared_ptr<A_CreateFleet> guest = fleet;
    for (size_t step = 0; guest && guest->createAtFleet && step < fleets.size(); ++step) {  // they may form a ring
      const auto host = EntityRegistry::GetItem<ILogicLocalizable>(guest->createAtLocation);
      if (host) fleet->SystemID = host->GetSystemID();
      guest = std::dynamic_pointer_cast<A_CreateFleet>(host);
    }
  }
}

// The node's values, with its targets named by the places in `next`.
std::string ValuesInFile(const LogicEditorNode& node, const ILogicNodeSerializable& element,
                         const std::vector<int>& next) {
  // The question and the activation below are changed in copies: the file gets places, while the
  // canvas keeps its ids.
  if (const auto question = node.GetAction<A_Dialoque_Question>()) {
    const std::vector<int> ids = LogicHelper::GetSuccessorIds(node);
    // `ids` and `next` run in parallel, since both follow the node's list of successors. With ids
    // {12, 30} and next {4, 9}, an answer equal to AnswerFor(30) is found at edge 1 and becomes
    // AnswerFor(9). An answer that fits no edge becomes 0.
    const auto inFile = [&](int answer) {
      const auto edge = std::ranges::find(ids, answer, &A_Dialoque_Question::AnswerFor);
      return edge == ids.end() ? 0 : A_Dialoque_Question::AnswerFor(next[size_t(edge - ids.begin())]);
    };
    A_Dialoque_Question written = *question;
    written.activateNodeYes = inFile(question->activateNodeYes);
    written.activateNodeNo = inFile(question->activateNodeNo);
    written.LinkAnswers(next);
    return written.Save();
  }
  if (const auto activation = node.GetAction<A_Node_Activate>()) {
    A_Node_Activate written = *activation;
    // An activation names one target, that of its first edge; 0 is written when it has no edge.
    written.id = next.empty() ? 0 : next.front();
    return written.Save();
  }
  return element.Save();
}

void WriteKind(const LogicAction& action, Json& saved) {
  // Writes back the index that MakeSavedAction kept, so an action of an unknown kind survives
  // loading and saving.
  if (const auto* const unknown = dynamic_cast<const UnknownAction*>(&action)) {
    saved["i"] = unknown->index;
    // -1 means that the file had no "l", so none is added.
    if (unknown->starSystem != -1) saved["l"] = unknown->starSystem;
    return;
  }
  const int index = LogicEditorSerializer::GetActionIndex(action);
  // The exception leaves Save as well, so no file comes out with a node that has no kind.
  if (index < 0) throw std::logic_error("Cannot find action node type " + action.GetKind().name);
  saved["i"] = index;
  if (const auto* const placed = dynamic_cast<const ILogicLocalizable*>(&action)) saved["l"] = placed->GetSystemID();
}

Json WriteCanvasNode(const LogicEditorNode& node, const CanvasNodes& all) {
  // Has to come before the loop, which takes the successors in the order they have at that moment.
  if (const auto question = node.GetAction<A_Dialoque_Question>()) question->FixQuestionConnectionOrder();
  std::vector<int> next;
  // A successor that Save has left out is written as -1, and ReadSavedEdges makes no edge from a
  // negative place.
  for (const Node* const successor : node.node->next) next.push_back(LogicEditorSerializer::IndexOf(all, *successor));
  // 12.34 becomes 12.3. -0.04 rounds to a negative zero, and adding 0.0 turns that into a plain 0.
  const auto inTenths = [](float value) { return std::round(double(value) * 10) / 10 + 0.0; };  // never "-0.0"

  Json saved = Json::object();
  saved["t"] = int(node.node->type);
  saved["n"] = next;
  saved["x"] = inTenths(node.Place().LocalPosition().x);
  saved["y"] = inTenths(node.Place().LocalPosition().y);
  if (const LogicConditionPtr condition = node.GetCondition()) {
    // For a condition "i" is its enum value, for an action it is an index into Actions(); "t"
    // tells the reader which of the two it is.
    saved["i"] = int(condition->condition);
  } else {
    WriteKind(*node.GetAction(), saved);
  }
  if (const auto element = std::dynamic_pointer_cast<ILogicNodeSerializable>(node.LogicRef()))
    saved["s"] = ValuesInFile(node, *element, next);
  return saved;
}

LogicActionPtr MakeSavedAction(const Json& saved, LogicEditorNode& node) {
  const int index = engine::JsonInt(saved, "i", -1);
  const std::vector<const LogicKind*>& kinds = LogicEditorSerializer::Actions();
  // An index outside the list, or one whose entry is null, falls through to an UnknownAction that
  // remembers it.
  if (const LogicKind* const kind = index >= 0 && index < int(kinds.size()) ? kinds[size_t(index)] : nullptr)
    return LogicAction::Create(*kind, node);
  const auto unknown = LogicAction::Create<UnknownAction>(node);
  unknown->index = index;
  unknown->starSystem = engine::JsonInt(saved, "l", -1);
  return unknown;
}

void ReadSavedElement(const Json& saved, LogicEditorNode& node) {
  if (node.node->type == Node::Type::Condition) {
    node.SetCondition(std::make_shared<LogicCondition>(node));
    node.GetCondition()->condition =
        LogicCondition::eCondition(engine::JsonInt(saved, "i", -1));  // an unknown one never holds
  } else {
    node.SetAction(MakeSavedAction(saved, node));
  }
  // The system is set before Load reads the values, and the entity is registered only after both,
  // when its data are complete.
  if (const auto placed = node.GetAction<ILogicLocalizable>()) placed->SetSystemID(engine::JsonInt(saved, "l"));
  const std::string values = engine::JsonText(saved, "s");
  const auto element = std::dynamic_pointer_cast<ILogicNodeSerializable>(node.LogicRef());
  // Without "s" the element keeps the values it was created with.
  if (element && !values.empty()) element->Load(values);
  if (const auto entity = node.GetAction<ILogicIdentifiable>()) EntityRegistry::RegisterItem(entity);
  node.UpdateIcon();
}

void ReadSavedEdges(const Json& saved, LogicEditorNode& node, const CanvasNodes& all, LogicNodeDrawer& drawer) {
  // Places run from 0 to one less than the number of nodes: among 5 nodes, 4 is taken, while 5 and
  // -1 are skipped. An edge from a node to itself is skipped, too.
  for (const Json& successor : engine::JsonItems(engine::JsonMember(saved, "n"))) {
    const int to = engine::JsonAsInt(successor, -1);
    if (to >= 0 && to < int(all.size()) && all[size_t(to)] != &node)
      drawer.ConnectNodes(node, *all[size_t(to)], true, false);
  }
}

}  // namespace

// Gives -1 for a node without a view or one that is not in the list. A node with id 7 that has
// moved two places forward is found at 5, after looking at 7 and 6.
int LogicEditorSerializer::IndexOf(const CanvasNodes& nodes, const Node& node) {
  const LogicEditorNode* const view = node.logicNode.Get();
  if (!view) return -1;
  // Deletions only move a node towards the front, so the search starts where its id puts it.
  for (int i = std::min(view->id, int(nodes.size()) - 1); i >= 0; --i)
    if (nodes[size_t(i)] == view) return i;
  // The walk above covers only the places up to the id; this finds a node that stands behind it.
  const auto found = std::ranges::find(nodes, node.logicNode);
  return found == nodes.end() ? -1 : int(found - nodes.begin());
}

Json LogicEditorSerializer::Save(CanvasNodes nodes) {
  // The list is a copy, so the caller's stays whole. It is thinned before the first call of
  // IndexOf, because places must count only the nodes that are written.
  std::erase_if(nodes, [](const Ref<LogicEditorNode>& node) { return !node || !node->LogicRef(); });
  // Must run before the nodes are written, as WriteKind puts the systems into "l".
  FollowHostsIntoTheirSystems();
  Json saved = Json::array();
  for (const Ref<LogicEditorNode>& node : nodes) saved.push_back(WriteCanvasNode(*node, nodes));
  Json file = Json::object();
  file["nodes"] = std::move(saved);
  file["dialogs"] = LogicEditorDialogs::GetSave();
  file["nations"] = LogicEditorNationConfig::GetSave();
  return file;
}

bool LogicEditorSerializer::Load(const Json& save, LogicEditorManager& manager) {
  const int unreadable = LogicCompiler::FindUnreadable(save);
  if (unreadable >= 0) engine::Log::Error(fmt::format("Invalid node type on load, index {}", unreadable));
  // A negative result other than kAllReadable also refuses the file, just without a log entry.
  // Nothing on the canvas has been touched up to here.
  if (unreadable != LogicCompiler::kAllReadable) return false;

  // Stays on while nodes and edges are made in bulk, and is taken back just before the return.
  LogicNodeDrawer::DisableColliderUpdate(true);
  FleetMapSelection::Init();
  const auto saved = engine::JsonItems(engine::JsonMember(save, "nodes"));
  CanvasNodes nodes;
  for (const Json& one : saved) {
    // A coordinate beyond the limit is pulled back to it: 250,000 becomes 100,000.
    constexpr float kFarthest = 100'000;
    const Vec2 place(engine::JsonFloat(one, "x"), engine::JsonFloat(one, "y"));
    nodes.emplace_back(manager.AddNode(engine::JsonInt(one, "t")))
        ->Place()
        .SetLocalPosition({glm::clamp(place, -kFarthest, kFarthest), 0});
  }
  // Needs all nodes to be there already, since an edge may lead to a later one: node 0 may name
  // place 3.
  for (size_t i = 0; i < nodes.size(); ++i) {
    ReadSavedElement(saved[i], *nodes[i]);
    ReadSavedEdges(saved[i], *nodes[i], nodes, *manager.drawer);
  }

  // A built-in campaign takes its dialogs from the localization, and "dialogs" in the file is not
  // read.
  if (Campaign::IsCurrentBuiltIn()) {
    StandardCampaignLocalization::Load(Campaign::GetCurrentId());
  } else {
    LogicEditorDialogs::Load(engine::JsonText(save, "dialogs"));
  }
  LogicEditorNationConfig::Load(engine::JsonText(save, "nations"));

  // Waits until all elements and edges are read, because questions and activations find their
  // targets through the connections.
  for (const Ref<LogicEditorNode>& node : nodes) {
    if (const auto question = node->GetAction<A_Dialoque_Question>()) question->LinkDataViaConnections();
    if (const auto activation = node->GetAction<A_Node_Activate>()) activation->LinkDataViaConnections();
    EntityRegistry::UpdateIdentifiable(*node, false);
  }
  LogicNodeDrawer::DisableColliderUpdate(false);
  return true;
}

}  // namespace game
