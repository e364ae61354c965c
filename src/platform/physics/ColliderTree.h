// All colliders that are switched on, in Bullet's dynamic box tree: finds those near a ray or in a box. Only the source
// files of this folder include this.
#pragma once

#include <BulletCollision/BroadphaseCollision/btDbvt.h>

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

  // Visits the colliders whose boxes a ball of that radius meets on its way, near ones first where it is cheap. The
  // visitor gets a collider and may shorten the rest of the way.
  template <class Visit>
  static void ForEachAlong(const Ray& ray, float radius, float& length, Visit visit) {
    const btDbvtNode* root = tree_.m_root;
    if (!root) return;
    const Vec3 inverse = 1.0f / ray.direction;  // infinite along an axis that the ray does not follow
    auto& open = open_;
    open.clear();
    open.push_back({root, 0});
    while (!open.empty()) {
      const auto [node, entry] = open.back();
      open.pop_back();
      if (entry > length) continue;
      if (node->isleaf()) {
        visit(*static_cast<Collider*>(node->data));
        continue;
      }
      const float a = Entry(*node->childs[0], ray.origin, inverse, radius, length);
      const float b = Entry(*node->childs[1], ray.origin, inverse, radius, length);
      const int far = a < b;
      if (std::max(a, b) <= length) open.push_back({node->childs[far], std::max(a, b)});
      if (std::min(a, b) <= length) open.push_back({node->childs[1 - far], std::min(a, b)});
    }
  }

  static void CollectIn(const Bounds& box, std::vector<Collider*>& found);

 private:
  struct Open {
    const btDbvtNode* node;
    float entry;
  };

  // How far along the ray the node's box begins; infinite when the ray misses it.
  static float Entry(const btDbvtNode& node, Vec3 origin, Vec3 inverse, float radius, float length) {
    const Vec3 toMin = (FromBullet(node.volume.Mins()) - radius - origin) * inverse;
    const Vec3 toMax = (FromBullet(node.volume.Maxs()) + radius - origin) * inverse;
    float enter = 0, leave = length;
    for (int axis = 0; axis < 3; ++axis) {
      // Comparisons with a NaN (a ray in the plane of a side) are false and leave the value as it is.
      const float near = std::min(toMin[axis], toMax[axis]), far = std::max(toMin[axis], toMax[axis]);
      if (near > enter) enter = near;
      if (far < leave) leave = far;
    }
    return enter <= leave ? enter : INFINITY;
  }

  static btDbvt tree_;
  static std::vector<Open> open_;
  static inline uint32_t step_ = 1;
};

}  // namespace engine
