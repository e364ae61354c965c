// Puts a story on the editor's canvas, a line to a node:
//
//   OpenStory({{"A_CreateFleet", FleetValues("F0", "Raiders"), {1}}, {"fleet_destroyed", "F0"}});
#pragma once

#include <nlohmann/json.hpp>

#include "editor/EditorStage.h"
#include "editor/graph/model/LogicEditorManager.h"
#include "editor/graph/model/LogicEditorNode.h"
#include "logic/files/LogicEditorSerializer.h"

namespace game {

// One node as the tests write it; values and next may be left out.
struct StoryNode {
  std::string kind;  // the class of an action, or the name of a condition
  std::string values = "";
  std::vector<int> next = {};
};

// FleetValues("F0", "Raiders") gives "2;1;0;P3_o;301;1;F0;Raiders;1".
inline std::string FleetValues(const std::string& id, const std::string& name, int nation = 2) {
  return fmt::format("{};1;0;P3_o;301;1;{};{};1", nation, id, name);
}

inline void OpenStory(const std::vector<StoryNode>& story, const std::string& dialogs = "") {
  engine::Json nodes = engine::Json::array();
  for (const StoryNode& node : story) {
    // The name is tried as a condition first and as an action's class after that. It has to be one
    // of them, since the result of the second search is used unchecked.
    const auto condition = engine::EnumByName<LogicCondition::eCondition>(node.kind);
    const int kind = condition ? int(*condition) : LogicEditorSerializer::GetActionIndex(*LogicKind::Find(node.kind));
    // Lays the nodes out five to a row, 3 apart: number 7 gets x = 2 * 3 - 6 = 0 and y = 2 - 1 * 3
    // = -1.
    const int place = int(nodes.size());
    nodes.push_back({{"t", condition ? 1 : 0},
                     {"n", node.next},
                     {"x", place % 5 * 3 - 6},
                     {"y", 2 - place / 5 * 3},
                     {"i", kind},
                     {"s", node.values}});
  }
  LogicEditorManager::Load({{"nodes", nodes}, {"dialogs", dialogs}, {"nations", "OOOOOOOOOOOOOO"}}, false);
}

// The id must exist in the registry, as the result is dereferenced at once.
inline LogicEditorNode& StoryNodeAt(int id) {
  return *EntityRegistry::GetNode(id);
}
inline engine::Json WrittenStory() {
  return LogicEditorManager::instance->GetSave();
}

// Makes an empty node and gives it an action of type T, which is returned for the test to fill in.
template <class T>
std::shared_ptr<T> AddToStory() {
  LogicEditorManager& manager = *LogicEditorManager::instance;
  return manager.CreateActionNode<T>(manager.AddNode(0));
}

}  // namespace game
