// Knows the numbers by which logic files name the kinds of actions, and compiles such a file into the nodes that run
// in play.
#pragma once

#include <optional>
#include <vector>

#include "data/Json.h"
#include "state/player/Handles.h"

namespace game {

class LogicKind;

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
};

}  // namespace game
