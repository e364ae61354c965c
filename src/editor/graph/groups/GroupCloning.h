// Copies a collapsed group with its nodes and the edges between them. The copies refer to the same fleets, stations and
// objectives as the originals.
#pragma once

#include "base/Math.h"

namespace game {

class LogicEditorNode;
class NodeGroup;

class GroupCloning {
 public:
  static void CloneGroup(const LogicEditorNode& groupNode, engine::Vec3 pos);

 private:
  static void CloneInternalGroupConnections(const NodeGroup& source, const NodeGroup& destGroup);
};

}  // namespace game
