/*
 * Writes and erases an edge at both of its ends, so that next and prev agree.
 */
#include "editor/graph/model/Node.h"

namespace game {
namespace {

void ForgetOnce(std::vector<Node*>& neighbours, const Node& node) {
  // Two nodes may be linked twice; one call removes one of these edges.
  const auto found = std::ranges::find(neighbours, &node);
  if (found != neighbours.end()) neighbours.erase(found);
}

}  // namespace

Node::~Node() {
  while (!prev.empty()) Unlink(*prev.back(), *this);
  while (!next.empty()) Unlink(*this, *next.back());
}

void Node::Link(Node& from, Node& to) {
  from.next.push_back(&to);
  to.prev.push_back(&from);
}

void Node::Unlink(Node& from, Node& to) {
  ForgetOnce(from.next, to);
  ForgetOnce(to.prev, from);
}

}  // namespace game
