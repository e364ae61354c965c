// Draws the edges of a group anew when it collapses or expands. The story's links stay as they are.
#pragma once

namespace game {

class NodeGroup;

class NodeGroupDrawer {
 public:
  static void CollapseGroupNodes(const NodeGroup& group);  // which has its group node by now
  static void ExpandGroupNodes(const NodeGroup& group);    // which has lost it
};

}  // namespace game
