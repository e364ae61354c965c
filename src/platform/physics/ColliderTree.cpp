#include "physics/ColliderTree.h"

#include <utility>

#include "physics/MeshCollider.h"
#include "scene/SceneObject.h"

namespace engine {

btDbvt ColliderTree::tree_;
std::vector<ColliderTree::Open> ColliderTree::open_;

namespace {

btDbvtVolume VolumeOf(const Collider& collider) {
  const Bounds bounds = collider.WorldBounds();
  const Vec3 min = bounds.IsEmpty() ? collider.Place().Position() : bounds.min;
  const Vec3 max = bounds.IsEmpty() ? min : bounds.max;
  // Room for the rounding of a flat shape, which must not slip through its own box.
  const Vec3 room = (glm::abs(min) + glm::abs(max)) * 1e-6f + 1e-3f;
  return btDbvtVolume::FromMM(ToBullet(min - room), ToBullet(max + room));
}

}  // namespace

void ColliderTree::Add(Collider& collider) {
  if (collider.leaf_) return;
  collider.Object().TrackMoves();
  collider.Follow();
  collider.changedInStep_ = step_;
  collider.leaf_ = tree_.insert(VolumeOf(collider), &collider);
  ++added_;
}

void ColliderTree::Remove(Collider& collider) {
  if (collider.leaf_) tree_.remove(std::exchange(collider.leaf_, nullptr));
}

void ColliderTree::Update(Collider& collider) {
  collider.Follow();
  collider.changedInStep_ = step_;
  btDbvtVolume volume = VolumeOf(collider);
  tree_.update(collider.leaf_, volume);
}

void ColliderTree::Settle() {
  MeshCollider::FollowChangedMeshes();
  if (SceneObject::HasMoved()) FollowMoves();
  // A tree that grew leaf by leaf is slow to search: put it in order whenever a good part of it is new.
  if (added_ <= 32 + tree_.m_leaves / 4) return;
  tree_.optimizeTopDown();
  added_ = 0;
}

void ColliderTree::FollowMoves() {
  static std::vector<SceneObject*> moved;
  SceneObject::TakeMoved(moved);
  for (const SceneObject* object : moved) {
    object->Place().ToWorld();  // a further move is listed again
    for (Component* component : object->Components()) {
      if (component->IsGone() || !component->GetKind().Is(Collider::StaticKind())) continue;
      Collider& collider = static_cast<Collider&>(*component);
      if (collider.leaf_) Update(collider);
    }
  }
}

void ColliderTree::CollectIn(const Bounds& box, std::vector<Collider*>& found) {
  struct Collector : btDbvt::ICollide {
    std::vector<Collider*>* found;
    void Process(const btDbvtNode* leaf) override { found->push_back(static_cast<Collider*>(leaf->data)); }
  } collector;
  collector.found = &found;
  tree_.collideTV(tree_.m_root, btDbvtVolume::FromMM(ToBullet(box.min), ToBullet(box.max)), collector);
}

}  // namespace engine
