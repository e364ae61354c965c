// What a panel has changed in its node. A new name shows on other nodes, too.
#pragma once

namespace game {

enum class NodeDirtyFlags { None = 0, Normal = 1, Name = 2 };

constexpr NodeDirtyFlags operator|(NodeDirtyFlags a, NodeDirtyFlags b) {
  return NodeDirtyFlags(int(a) | int(b));
}
constexpr NodeDirtyFlags& operator|=(NodeDirtyFlags& a, NodeDirtyFlags b) {
  return a = a | b;
}
constexpr bool HasFlag(NodeDirtyFlags flags, NodeDirtyFlags flag) {
  return (int(flags) & int(flag)) != 0;
}

}  // namespace game
