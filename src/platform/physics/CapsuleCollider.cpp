/*
 * Reduces a capsule to a segment and a radius in the world. Follow stores that shape for rays and
 * pieces, and the setters call ShapeChanged to have it renewed.
 */
#include "physics/CapsuleCollider.h"

#include "physics/Physics.h"
#include "scene/Transform.h"

namespace engine {

COMPONENT_TABLE(CapsuleCollider) {
  table.Fields<&CapsuleCollider::center_, &CapsuleCollider::radius_, &CapsuleCollider::height_,
               &CapsuleCollider::axis_>();
}

void CapsuleCollider::SetCenter(Vec3 center) {
  center_ = center;
  ShapeChanged();
}

void CapsuleCollider::SetRadius(float radius) {
  radius_ = radius;
  ShapeChanged();
}

void CapsuleCollider::SetHeight(float height) {
  height_ = height;
  ShapeChanged();
}

void CapsuleCollider::SetAlong(Axis axis) {
  axis_ = axis;
  ShapeChanged();
}

CapsuleCollider::Shape CapsuleCollider::InWorld() const {
  const int axis = int(axis_);
  const Vec3 scale = glm::abs(Place().Scale());
  Shape shape;
  // The capsule stays round, so the larger of the two scales across its axis counts.
  shape.radius = std::abs(radius_) * std::max(scale[(axis + 1) % 3], scale[(axis + 2) % 3]);
  Vec3 direction(0);
  // Each end takes one radius of the height: height 2 and radius 0.5 at scale 1 leave 0.5 each
  // way. When nothing is left, it is a ball.
  direction[axis] = std::max(std::abs(height_) * scale[axis] * 0.5f - shape.radius, 0.0f);
  const Vec3 center = Place().PointToWorld(center_), half = Place().Turn() * direction;
  shape.from = center - half;
  shape.to = center + half;
  return shape;
}

Bounds CapsuleCollider::WorldBounds() const {
  // Worked out afresh, since shape_ may be out of date while the collider is off.
  const Shape shape = InWorld();
  return {glm::min(shape.from, shape.to) - shape.radius, glm::max(shape.from, shape.to) + shape.radius};
}

void CapsuleCollider::Follow() {
  shape_ = InWorld();
}

bool CapsuleCollider::MeetsRay(const Ray& ray, RayHit& nearest) const {
  if (!RayMeetsCapsule(ray, shape_.from, shape_.to, shape_.radius, nearest.distance, nearest.normal)) return false;
  nearest.triangle = -1;
  return true;
}

void CapsuleCollider::AddPieces(const Bounds&, std::vector<Convex>& pieces) const {
  pieces.push_back(Convex({shape_.from, shape_.to}, shape_.radius));
}

}  // namespace engine
