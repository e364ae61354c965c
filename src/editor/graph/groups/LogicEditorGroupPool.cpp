/*
 * Hands out the first group that is not alive, and copies the template 25 times when there is
 * none; NodeGroup::Dispose gives a group back by clearing alive.
 */
#include "editor/graph/groups/LogicEditorGroupPool.h"

#include "editor/graph/groups/NodeGroup.h"

namespace game {

BEHAVIOUR_TABLE(LogicEditorGroupPool) {}

NodeGroup& LogicEditorGroupPool::Get() {
  NodeGroup* const free = instance->Find();
  NodeGroup& group = free ? *free : instance->Expand();
  group.alive = true;
  return group;
}

NodeGroup* LogicEditorGroupPool::Find() const {
  const auto free = std::ranges::find_if(pool, [](const Ref<NodeGroup>& group) { return !group->alive; });
  return free == pool.end() ? nullptr : free->Get();
}

NodeGroup& LogicEditorGroupPool::Expand() {
  // An index stays right while the vector grows: with 25 groups in use it is 25, the first of the
  // new copies.
  const size_t first = pool.size();
  const SceneObject& model = groupTemplate->Object();
  for (int i = 0; i < PoolSize; ++i)
    pool.emplace_back(SceneObject::CopyInactive(model, model.Parent()).Get<NodeGroup>());
  return *pool[first];
}

}  // namespace game
