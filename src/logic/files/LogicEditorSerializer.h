// Knows the numbers by which logic files name the kinds of actions, and compiles such a file into the nodes that run
// in play.
#pragma once

#include <optional>
#include <vector>

#include "data/Json.h"
#include "scene/Ref.h"
#include "state/player/Handles.h"

namespace game {

class LogicEditorManager;
class LogicEditorNode;
class LogicKind;
class Node;

class LogicEditorSerializer {
 public:
  // The kinds of actions by the numbers that files hold.
  static const std::vector<const LogicKind*>& Actions();
  static int GetActionIndex(const LogicKind& type);  // -1 for a kind that files cannot hold
  static int GetActionIndex(const LogicAction& action);

  // Whether a file holds a story that can be compiled: others must not be started.
  static bool CanRead(const engine::Json& save);
  // False when the file is none; its nodes are appended in the order in which they fire.
  static bool CreateLogic(const engine::Json& save, std::vector<LogicNodePtr>& nodes);

  // The editor's writer and reader, which stand in editor/graph/model/LogicGraphFile.cpp.
  static engine::Json Save(std::vector<engine::Ref<LogicEditorNode>> nodes);  // leaves out those that hold nothing
  static bool Load(const engine::Json& save, LogicEditorManager& manager);    // false, and nothing made, unless CanRead
  static int IndexOf(const std::vector<engine::Ref<LogicEditorNode>>& nodes,
                     const Node& node);  // -1 when it is none of them
};

}  // namespace game
