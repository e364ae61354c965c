// A node of a story's graph without its looks: one action or one condition, and what comes before and after it.
#pragma once

#include <memory>
#include <vector>

#include "logic/runtime/LogicCondition.h"
#include "state/player/Handles.h"

namespace game {

class Node {
 public:
  enum class Type { Action, Condition };

  Node(const Node&) = delete;
  virtual ~Node();  // its neighbours forget it

  static void Link(Node& from, Node& to);
  static void Unlink(Node& from, Node& to);
  static bool IsRoot(const Node& node) { return node.prev.empty(); }

  const Type type;
  std::vector<Node*> prev, next;  // in the order in which the edges were made
  const engine::Ref<LogicEditorNode> logicNode;
  std::weak_ptr<ILogicIdentifiable> logicIdentifiable;  // what it creates or refers to

  // Where the walks of PathTracer stand.
  int _pathVisited = 0, _loopVersion = 0;
  size_t _pathPreviousIndex = 0, _pathNextIndex = 0;
  Node* _pathPrevious = nullptr;

 protected:
  Node(Type nodeType, engine::Ref<LogicEditorNode> owner) : type(nodeType), logicNode(owner) {}
};

class ActionNode : public Node {
 public:
  explicit ActionNode(engine::Ref<LogicEditorNode> owner) : Node(Type::Action, owner) {}
  LogicActionPtr action;
};

class ConditionNode : public Node {
 public:
  explicit ConditionNode(engine::Ref<LogicEditorNode> owner) : Node(Type::Condition, owner) {}
  LogicConditionPtr condition;
};

}  // namespace game
