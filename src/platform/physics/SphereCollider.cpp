/*
 * Keeps a ball in the world for casts, as a capsule whose two ends are one point. Follow() stores
 * the world center and radius, and MeetsRay() and AddPieces() read only these, while WorldBounds()
 * works them out afresh from the object's place. The setters change the local values and report it
 * through ShapeChanged().
 */
#include "physics/SphereCollider.h"

#include "physics/Physics.h"
#include "scene/Transform.h"

namespace engine {

COMPONENT_TABLE(SphereCollider) {
  table.Fields<&SphereCollider::center_, &SphereCollider::radius_>();
}

void SphereCollider::SetCenter(Vec3 center) {
  center_ = center;
  ShapeChanged();
}

void SphereCollider::SetRadius(float radius) {
  radius_ = radius;
  ShapeChanged();
}

Vec3 SphereCollider::WorldCenter() const {
  return Place().PointToWorld(center_);
}

float SphereCollider::WorldRadius() const {
  const Vec3 scale = glm::abs(Place().Scale());
  // Signs do not matter: radius 0.5 under scale (1, -3, 2) gives 1.5.
  return std::abs(radius_) * std::max({scale.x, scale.y, scale.z});
}

Bounds SphereCollider::WorldBounds() const {
  return Bounds::Around(WorldCenter(), Vec3(WorldRadius() * 2));
}

void SphereCollider::Follow() {
  worldCenter_ = WorldCenter();
  worldRadius_ = WorldRadius();
}

bool SphereCollider::MeetsRay(const Ray& ray, RayHit& nearest) const {
  if (!RayMeetsCapsule(ray, worldCenter_, worldCenter_, worldRadius_, nearest.distance, nearest.normal)) return false;
  // `nearest` may still carry the triangle of a mesh that was hit further away.
  nearest.triangle = -1;
  return true;
}

void SphereCollider::AddPieces(const Bounds&, std::vector<Convex>& pieces) const {
  pieces.push_back(Convex({worldCenter_}, worldRadius_));
}

}  // namespace engine
