// All colliders that are switched on, in Bullet's dynamic box tree: finds those near a ray or in a box. Only the source
// files of this folder include this.
#pragma once

#include <BulletCollision/BroadphaseCollision/btDbvt.h>

#include "physics/BoxEntry.h"
#include "physics/Collider.h"

namespace engine {

inline btVector3 ToBullet(Vec3 v) {
  return {v.x, v.y, v.z};
}
inline Vec3 FromBullet(const btVector3& v) {
  return {v.x(), v.y(), v.z()};
}

class ColliderTree {
 public:
  static void Add(Collider& collider);
  static void Remove(Collider& collider);
  static void Update(Collider& collider);

  // Takes over what moved or changed since the last time.
  static void Settle();
  static void NextStep() { ++step_; }
  static bool ChangedInThisStep(const Collider& collider) { return collider.changedInStep_ == step_; }

  // Visits the colliders whose boxes a ball of that radius meets on its way, as a rule near ones first. The visitor may
  // shorten the rest of the way.
  template <class Visit>
  static void ForEachAlong(const Ray& ray, float radius, float& length, Visit visit) {
    const BoxEntry entry(ray, radius);
    const auto entryOf = [&](const btDbvtNode* node) {
      return entry(FromBullet(node->volume.Mins()), FromBullet(node->volume.Maxs()), length);
    };
    open_.clear();
    if (tree_.m_root) open_.push_back({tree_.m_root, 0});
    while (!open_.empty()) {
      const auto [node, begin] = open_.back();
      open_.pop_back();
      if (begin > length) continue;
      if (node->isleaf()) {
        visit(*static_cast<Collider*>(node->data));
        continue;
      }
      Open near{node->childs[0], entryOf(node->childs[0])}, far{node->childs[1], entryOf(node->childs[1])};
      if (far.entry < near.entry) std::swap(near, far);
      if (far.entry <= length) open_.push_back(far);
      if (near.entry <= length) open_.push_back(near);
    }
  }

  static void CollectIn(const Bounds& box, std::vector<Collider*>& found);

 private:
  struct Open {
    const btDbvtNode* node;
    float entry;
  };

  static void FollowMoves();

  static btDbvt tree_;
  static inline int added_ = 0;  // since the tree was put in order
  static std::vector<Open> open_;
  static inline uint32_t step_ = 1;
};

}  // namespace engine
