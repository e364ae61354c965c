// A cylinder with round ends along one of its object's axes; the height includes the ends.
#pragma once

#include "physics/Collider.h"

namespace engine {

class CapsuleCollider : public Collider {
  COMPONENT(CapsuleCollider, Collider)
 public:
  enum class Axis { x, y, z };

  Vec3 Center() const { return center_; }
  float Radius() const { return radius_; }
  float Height() const { return height_; }
  void SetCenter(Vec3 center);
  void SetRadius(float radius);
  void SetHeight(float height);
  void SetAlong(Axis axis);

  Bounds WorldBounds() const override;

 private:
  void Follow() override;
  bool MeetsRay(const Ray& ray, RayHit& nearest) const override;
  void AddPieces(const Bounds& near, std::vector<Convex>& pieces) const override;
  struct Shape {
    Vec3 from{0}, to{0};  // the centres of its round ends
    float radius = 0;
  };
  Shape InWorld() const;

  Vec3 center_{0};
  float radius_ = 0.5f;
  float height_ = 2;
  Axis axis_ = Axis::y;
  Shape shape_;  // in the world
};

}  // namespace engine
