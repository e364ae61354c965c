/*
 * Answers rays and hands out box pieces by way of a cube from -1 to 1. Follow builds the matrices
 * between that cube and the world; MeetsRay and AddPieces only read them, so it has to run after a
 * change of shape or place. The setters ask for that through ShapeChanged.
 */
#include "physics/BoxCollider.h"

#include "physics/Physics.h"
#include "scene/Transform.h"

namespace engine {

constexpr float kThinnest = 1e-3f;  // half the thickness that stands in for a flat side

COMPONENT_TABLE(BoxCollider) {
  table.Fields<&BoxCollider::center_, &BoxCollider::size_>();
}

void BoxCollider::SetCenter(Vec3 center) {
  center_ = center;
  ShapeChanged();
}

void BoxCollider::SetSize(Vec3 size) {
  size_ = size;
  ShapeChanged();
}

Bounds BoxCollider::WorldBounds() const {
  return Bounds::Around(center_, glm::abs(size_)).Transformed(Place().ToWorld());
}

void BoxCollider::Follow() {
  const Mat4& world = Place().ToWorld();
  for (int axis = 0; axis < 3; ++axis) {
    Vec3 side = Vec3(world[axis]) * (size_[axis] * 0.5f);
    // A side without length would make the matrix impossible to invert, so it gets a tiny one
    // along the object's turned axis.
    if (glm::dot(side, side) < kThinnest * kThinnest) {
      Vec3 direction(0);
      direction[axis] = kThinnest;
      side = Place().Turn() * direction;
    }
    fromCube_[axis] = Vec4(side, 0);
  }
  fromCube_[3] = Vec4(Place().PointToWorld(center_), 1);
  toCube_ = glm::inverse(fromCube_);
}

bool BoxCollider::MeetsRay(const Ray& ray, RayHit& nearest) const {
  const Vec3 origin = Vec3(toCube_ * Vec4(ray.origin, 1));
  const Vec3 direction = Vec3(toCube_ * Vec4(ray.direction, 0));
  float enter = 0, leave = nearest.distance;
  int side = -1;
  for (int axis = 0; axis < 3; ++axis) {
    if (direction[axis] == 0) {
      if (std::abs(origin[axis]) > 1) return false;
      continue;
    }
    const float inverse = 1 / direction[axis];
    // The ray is between the two planes of this axis from middle - half to middle + half: origin
    // -3 and direction 1 give 2 to 4.
    const float middle = -origin[axis] * inverse, half = std::abs(inverse);
    if (middle - half > enter) {
      enter = middle - half;
      side = axis;
    }
    leave = std::min(leave, middle + half);
  }
  if (side < 0 || enter > leave) return false;  // without a side that it enters by, it starts inside
  nearest.distance = enter;
  // A row of the inverse is perpendicular to the box's other two axes, so it gives the side's
  // normal even in a skewed box.
  const Vec3 outwards(toCube_[0][side], toCube_[1][side], toCube_[2][side]);
  nearest.normal = Normalized(direction[side] > 0 ? -outwards : outwards);
  nearest.triangle = -1;
  return true;
}

void BoxCollider::AddPieces(const Bounds&, std::vector<Convex>& pieces) const {
  Convex& box = pieces.emplace_back();
  box.count = 8;
  for (int corner = 0; corner < 8; ++corner) {
    // Bits 0, 1 and 2 pick the sign of x, y and z: corner 5 is (1, -1, 1). Convex finds the box's
    // sides by this order.
    const Vec4 place(corner & 1 ? 1 : -1, corner & 2 ? 1 : -1, corner & 4 ? 1 : -1, 1);
    box.corners[size_t(corner)] = Vec3(fromCube_ * place);
  }
}

}  // namespace engine
