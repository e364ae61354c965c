// The objects of all groups. They are used again and again, as every undo builds the whole canvas anew.
#pragma once

#include "ui/common/Common.h"

namespace game {

class NodeGroup;

class LogicEditorGroupPool : public Behaviour {
  BEHAVIOUR(LogicEditorGroupPool, Behaviour)

 public:
  static constexpr int PoolSize = 25;  // made at a time

  static NodeGroup& Get();  // alive, but still hidden

  void OnCreate() override { instance = this; }

  static inline Ref<LogicEditorGroupPool> instance;

  Ref<NodeGroup> groupTemplate;  // its copies stand beside it

 private:
  NodeGroup* Find() const;
  NodeGroup& Expand();

  std::vector<Ref<NodeGroup>> pool;
};

}  // namespace game
