// A box along its object's axes. One with a side of zero can still be hit.
#pragma once

#include "physics/Collider.h"

namespace engine {

class BoxCollider : public Collider {
  COMPONENT(BoxCollider, Collider)
 public:
  Vec3 Center() const { return center_; }
  Vec3 Size() const { return size_; }
  void SetCenter(Vec3 center);
  void SetSize(Vec3 size);

  Bounds WorldBounds() const override;

 private:
  void Follow() override;
  bool MeetsRay(const Ray& ray, RayHit& nearest) const override;
  void AddPieces(const Bounds& near, std::vector<Convex>& pieces) const override;

  Vec3 center_{0}, size_{1};
  Mat4 fromCube_{1}, toCube_{1};  // between the world and the cube from -1 to 1 that stands for the box
};

}  // namespace engine
