// The objects of all nodes of the canvas. They are used again and again, as every undo builds the whole canvas anew.
#pragma once

#include <array>

#include "editor/graph/model/LogicEditorNode.h"

namespace game {

class LogicEditorNodePool : public Behaviour {
  BEHAVIOUR(LogicEditorNodePool, Behaviour)

 public:
  static constexpr int PoolSize = 100;  // of one kind, made at a time

  static LogicEditorNode& Get(LogicEditorNode::Type kind);  // alive and visible, in no group and without a model
  static void Return(LogicEditorNode& node);

  void OnCreate() override;

  static inline Ref<LogicEditorNodePool> instance;

  Ref<SceneObject> holder;  // of the nodes

 private:
  void Expand(LogicEditorNode::Type kind);
  LogicEditorNode& BuildNode(LogicEditorNode::Type kind);

  std::array<std::vector<Ref<LogicEditorNode>>, size_t(LogicEditorNode::Type::Num)> pool;  // those not in use
};

}  // namespace game
