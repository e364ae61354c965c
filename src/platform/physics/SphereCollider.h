// A ball; the largest of its object's scales counts.
#pragma once

#include "physics/Collider.h"

namespace engine {

class SphereCollider : public Collider {
  COMPONENT(SphereCollider, Collider)
 public:
  Vec3 Center() const { return center_; }
  float Radius() const { return radius_; }
  void SetCenter(Vec3 center);
  void SetRadius(float radius);

  // Follows the object's present place, even when Follow() has not run since it moved.
  Bounds WorldBounds() const override;

 private:
  void Follow() override;
  bool MeetsRay(const Ray& ray, RayHit& nearest) const override;
  void AddPieces(const Bounds& near, std::vector<Convex>& pieces) const override;
  Vec3 WorldCenter() const;
  float WorldRadius() const;

  // In the object's own space, before its scale.
  Vec3 center_{0};
  float radius_ = 0.5f;
  // The ball in the world as of the last Follow(); the setters leave both values as they are, and
  // casts read them.
  Vec3 worldCenter_{0};
  float worldRadius_ = 0;
};

}  // namespace engine
