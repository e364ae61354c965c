/*
 * Finds the edges on loops by walking forwards, and the nodes that lead to a node by walking
 * backwards. Both keep their state in the nodes: a mark with the number of the walk, the index of
 * the next neighbour to take, and a link to where they came from. Searches and traces both number
 * from 2 in the same mark, so DetectLoops resets the nodes of its list before and after. Traces
 * need no clearing, since each raises the shared counter.
 */
#include "editor/graph/model/PathTracer.h"

#include "base/Log.h"
#include "editor/graph/model/LogicEditorNode.h"

namespace game {
namespace {

constexpr int kMostMoves = 1000;
constexpr int kNotVisited = 0, kFinished = 1, kFirstSearch = 2;

}  // namespace

void PathTracer::Reset(Node& node, int version) {
  node._pathPreviousIndex = node._pathNextIndex = 0;
  node._pathPrevious = nullptr;
  node._pathVisited = node._loopVersion = version;
}

Node* PathTracer::GetPrevious(Node& node, int version) {
  if (node._pathVisited != version) Reset(node, version);
  return GetPrevious(node);
}

void PathTracer::DetectLoops(const std::vector<Ref<LogicEditorNode>>& nodes, const CycleFound& callback) {
  const auto resetAll = [&nodes] {
    for (const Ref<LogicEditorNode>& view : nodes)
      if (view && view->node) Reset(*view->node, kNotVisited);
  };
  resetAll();
  int version = kFirstSearch;
  for (const Ref<LogicEditorNode>& view : nodes) {
    Node* const node = view ? view->node.get() : nullptr;
    if (node && node->_pathVisited == kNotVisited && GetNextQuiet(*node)) Search(*node, version++, callback);
  }
  resetAll();
}

void PathTracer::Search(Node& start, int version, const CycleFound& callback) {
  start._pathVisited = version;
  for (Node* current = &start; current;) {
    Node* const next = GetNext(*current);
    if (!next || !next->logicNode->IsVisible) {
      current = current->_loopVersion != kNotVisited ? nullptr : LeaveDeadEnd(*current);
      continue;
    }
    // Set before the test, because ReportCycle follows this link from the closing node back round
    // the loop.
    next->_pathPrevious = current;
    if (next->_pathVisited == version || next->_loopVersion == version) {
      current = ReportCycle(*next, version, callback);
    } else {
      current = next;
      current->_pathVisited = version;
    }
  }
}

// Follows the links back to the latest node with an edge not yet taken, and marks those it leaves
// as finished. With A to B to C and A to D, the end C finishes C and B and gives A. Null ends the
// search.
Node* PathTracer::LeaveDeadEnd(Node& end) {
  Node* node = &end;
  for (int moves = 1; moves < kMostMoves; ++moves) {
    node->_pathVisited = kFinished;
    node = node->_pathPrevious;
    if (!node || node == &end) return nullptr;
    if (AnyNext(*node)) return node;
  }
  engine::Log::Error("Loop error");
  return nullptr;
}

// Tells the edges backwards and cuts the links it passes. For A to B to C to A it tells C to A and
// B to C in the loop, then A to B after it. An edge from a node to itself is told by the last step
// alone.
Node* PathTracer::ReportCycle(Node& closing, int version, const CycleFound& callback) {
  Node* resume = nullptr;
  Node* node = &closing;
  while (node->_pathPrevious && node->_pathPrevious != &closing) {
    Node& before = *std::exchange(node->_pathPrevious, nullptr);
    callback(*before.logicNode, *node->logicNode);
    node->_loopVersion = version;
    // The first one met on the way back wins. Those passed before it have no edge left and count
    // as finished.
    if (!resume && AnyNext(before)) resume = &before;
    if (!resume) before._pathVisited = kFinished;
    node = &before;
  }
  if (node->_pathPrevious) {
    callback(*closing.logicNode, *node->logicNode);
    closing._loopVersion = version;
  }
  return resume ? resume : &closing;
}

// The start gets its mark from the first GetPrevious, so a loop back to it does not tell it. With
// A before it and B before A, these are told at 1 and 2 and the result is 3.
int PathTracer_V2::Trace(Node& node, const PathFound& pathFound, const NodeFound& nodeFound) {
  const int trace = ++traceItter;
  int depth = 1, maxDepth = 1;
  Node* last = &node;  // all that were found form one chain that leads back to the start
  Node* current = &node;
  for (int walks = 0; current; ++walks) {
    if (walks == kMostMoves) {
      engine::Log::Error("Inifinite loop error in path trace");
      break;
    }
    int found = 0;
    Node* previous = PathTracer::GetPrevious(*current, trace);
    for (; previous && previous->_pathVisited != trace && found < kMostMoves; ++found) {
      PathTracer::Reset(*previous, trace);
      previous->_pathPrevious = last;
      nodeFound(*previous, depth++);
      maxDepth = std::max(maxDepth, depth);
      last = previous;
      previous = PathTracer::GetPrevious(*last);
    }
    if (found == kMostMoves) engine::Log::Error("Inifinite loop error in internal path trace");
    if (found > 0 && pathFound) pathFound(maxDepth);
    // A node that was met before may have other ways in, so the walk goes on from there.
    current = previous ? previous : FindFork(*last, depth);
  }
  return maxDepth;
}

bool PathTracer_V2::HasRoot(Node& node) {
  const int trace = ++traceItter;
  std::vector<Node*> ends = {&node};
  while (!ends.empty()) {
    const Node& end = *ends.back();
    ends.pop_back();
    if (Node::IsRoot(end)) return true;
    // Marking and testing in one step puts a node on the stack at most once, so loops come to an
    // end.
    for (Node* const previous : end.prev)
      if (std::exchange(previous->_pathVisited, trace) != trace) ends.push_back(previous);
  }
  return false;
}

// The latest node that still has a way in that was not taken.
Node* PathTracer_V2::FindFork(Node& last, int& depth) {
  Node* node = &last;
  int moves = 0;
  for (; node && !PathTracer::AnyPrevious(*node); node = node->_pathPrevious) {
    if (++moves < kMostMoves) continue;
    engine::Log::Error("Inifinite loop error in 2nd internal path trace");
    return nullptr;
  }
  // One step back leaves the depth as it is, and three lower it by 2.
  depth += 1 - moves;
  return node;
}

}  // namespace game
