// A drawn connection of the logic graph, and what is thrown when one is refused.
#pragma once

#include <memory>
#include <stdexcept>
#include <string>

#include "base/Math.h"
#include "scene/Ref.h"

namespace game {

class LogicEditorNode;

struct Edge {
  int idx = 0;                            // its slot in the meshes of lines and caps
  engine::Ref<LogicEditorNode> from, to;  // `to` follows `from` in the story
  // Where its line ends: at the same nodes, or at the collapsed groups that hide them.
  engine::Ref<LogicEditorNode> shownFrom, shownTo;
  engine::Vec2 middle{0};  // of its line
};
using EdgePtr = std::shared_ptr<Edge>;

class ConnectionException : public std::runtime_error {
 public:
  explicit ConnectionException(const std::string& key) : std::runtime_error(key), description(key) {}

  std::string description;  // the key of a text for the author
};

}  // namespace game
