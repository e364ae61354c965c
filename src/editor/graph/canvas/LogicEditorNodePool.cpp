/*
 * Keeps a list of free nodes for each kind and hands them out from its end. `Get` builds another
 * `PoolSize` of them when the list is empty; `Return` takes a node out of its group, disposes of
 * it and puts it back. Nodes are built inactive, and a listener to `lookChanged` switches their
 * objects on and off with `IsVisible`.
 */
#include "editor/graph/canvas/LogicEditorNodePool.h"

#include "editor/graph/canvas/LevelEditorClickable.h"
#include "editor/graph/canvas/LevelEditorDragable.h"
#include "editor/graph/canvas/LogicEditorNodeDragArea.h"
#include "editor/graph/canvas/NodeLook.h"
#include "editor/graph/groups/LogicEditorGroupNode.h"
#include "editor/graph/groups/NodeGroup.h"
#include "physics/BoxCollider.h"
#include "physics/Layers.h"
#include "ui/common/MUI_TapOrDrag.h"

namespace game {

BEHAVIOUR_TABLE(LogicEditorNodePool) {}

namespace {

constexpr float kRimDepth = 0.2f;  // behind the caps of edges and the handles of groups

BoxCollider& TakeTouches(SceneObject& object, Vec2 size) {
  object.SetLayer(engine::Layers::kMui);
  object.Add<MUI_TapOrDrag>();
  BoxCollider& box = object.Add<BoxCollider>();
  box.SetSize({size, 0});
  return box;
}

}  // namespace

void LogicEditorNodePool::OnCreate() {
  instance = this;
  LogicEditorNode::lookChanged.Add(this, [](LogicEditorNode& node) {
    if (auto* const look = node.Object().Get<NodeLook>()) look->MarkStale();
    node.Object().SetActive(node.IsVisible);
  });
}

LogicEditorNode& LogicEditorNodePool::Get(LogicEditorNode::Type kind) {
  auto& free = instance->pool[size_t(kind)];
  // `Expand` fills this same vector, and `free` refers to the vector rather than to its elements,
  // so it stays valid while the vector grows.
  if (free.empty()) instance->Expand(kind);
  LogicEditorNode& node = *free.back();
  free.pop_back();
  node.SetAlive();
  return node;
}

void LogicEditorNodePool::Return(LogicEditorNode& node) {
  // A node that is not alive counts as returned already. Listing it twice would give one object to
  // two users.
  if (!node.alive) return;
  if (node.nodeGroup) node.nodeGroup->Remove(node);
  node.Dispose();
  // The kind was noted in the look by `BuildNode`, so the node goes back to the list it was built
  // for.
  instance->pool[size_t(node.Object().Get<NodeLook>()->kind)].emplace_back(node);
}

void LogicEditorNodePool::Expand(LogicEditorNode::Type kind) {
  for (int i = 0; i < PoolSize; ++i) pool[size_t(kind)].emplace_back(BuildNode(kind));
}

// It has no renderer: NodePainter draws all nodes together.
LogicEditorNode& LogicEditorNodePool::BuildNode(LogicEditorNode::Type kind) {
  const bool isGroup = kind == LogicEditorNode::Type::Group;
  SceneObject& object = SceneObject::CreateInactive("Node", holder.Get());
  LogicEditorNode& node = isGroup ? object.Add<LogicEditorGroupNode>() : object.Add<LogicEditorNode>();
  object.Add<NodeLook>().kind = kind;
  object.Add<LevelEditorClickable>();
  object.Add<LevelEditorDragable>();
  TakeTouches(object, NodeLook::kBody);
  // A group gets no rim, and so no drag area to pull an edge from.
  if (isGroup) return node;

  SceneObject& rim = SceneObject::Create("Rim", &object);
  // The body lies in front of the larger rim and covers its middle. What is left to the rim is a
  // border of (1.84 - 1.0) / 2 = 0.42 at the sides and (1.3 - 0.74) / 2 = 0.28 above and below.
  rim.Place().SetLocalPosition({0, 0, kRimDepth});
  rim.Add<LogicEditorNodeDragArea>().node = node;
  TakeTouches(rim, NodeLook::kRim);
  return node;
}

}  // namespace game
