// Walks through a story's graph: forwards to find its loops, backwards to find all that can happen before a node. A
// walk keeps its place in the nodes, so none may begin inside another.
//
// Both go depth first without recursion: a node remembers which neighbour comes next and from where it was reached.
// Each walk marks nodes with a number of its own, so nothing is cleared between walks. Forwards, meeting the own mark
// again closes a loop, which is then told along the way back. No way back is followed for more than 1,000 moves.
#pragma once

#include <functional>
#include <vector>

#include "editor/graph/model/Node.h"

namespace game {

class PathTracer {
 public:
  using CycleFound = std::function<void(LogicEditorNode& from, LogicEditorNode& to)>;

  // Tells the edges that lie on loops, some of them more than once. It does not enter collapsed groups.
  static void DetectLoops(const std::vector<engine::Ref<LogicEditorNode>>& nodes, const CycleFound& callback);

  static void Reset(Node& node, int version);
  static Node* GetPrevious(Node& node, int version);  // starts anew when another walk was here last
  static Node* GetPrevious(Node& node) { return AnyPrevious(node) ? node.prev[node._pathPreviousIndex++] : nullptr; }
  static bool AnyPrevious(const Node& node) { return node._pathPreviousIndex < node.prev.size(); }
  static Node* GetNext(Node& node) { return AnyNext(node) ? node.next[node._pathNextIndex++] : nullptr; }
  static Node* GetNextQuiet(const Node& node) { return AnyNext(node) ? node.next[node._pathNextIndex] : nullptr; }
  static bool AnyNext(const Node& node) { return node._pathNextIndex < node.next.size(); }

 private:
  static void Search(Node& start, int version, const CycleFound& callback);
  // Both give the node at which the search goes on.
  static Node* LeaveDeadEnd(Node& end);
  static Node* ReportCycle(Node& closing, int version, const CycleFound& callback);
};

class PathTracer_V2 {
 public:
  using PathFound = std::function<void(int maxDepth)>;  // after each stretch of new nodes
  using NodeFound = std::function<void(Node& node, int depth)>;

  // Tells each node that leads to this one once. The result is one more than the greatest depth.
  static int Trace(Node& node, const PathFound& pathFound, const NodeFound& nodeFound);
  // Whether it is a root, or one leads to it. The story begins at roots, and never comes to a node without one.
  static bool HasRoot(Node& node);

 private:
  static Node* FindFork(Node& last, int& depth);

  static inline int traceItter = 1;
};

}  // namespace game
