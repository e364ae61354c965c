/*
 * Keeps a growing station from running into itself by testing turned boxes against each other.
 * Fits measures a candidate at a joint without placing it, and Take records a piece where it
 * stands. Bodies and hangar lanes are kept in separate lists because they are tested differently.
 * The boxes are copies: they do not follow a piece that moves later.
 */
#include "economy/stations/StationRoom.h"

#include "physics/MeshCollider.h"
#include "universe/docking/DockingTrigger.h"

namespace game {
namespace {

using engine::SceneObject;
using engine::Transform;
using engine::Vec3;

constexpr float kNeck = 26, kBodyShare = 0.8f;
constexpr Vec3 kLaneSize{90, 70, 2000};

}  // namespace

// Two boxes are apart when their shadows on one of fifteen axes are.
bool StationRoom::Box::Meets(const Box& other) const {
  const Vec3 between = other.middle - middle;
  // A cheap test first: boxes whose enclosing spheres do not touch cannot meet.
  if (glm::length(between) > glm::length(half) + glm::length(other.half)) return false;
  const auto separates = [&](Vec3 axis) {
    // An axis times a box's matrix gives its share along each side of the box; weighted by the
    // half sizes, these add up to half the shadow.
    const float shadows = glm::dot(half, glm::abs(axis * axes)) + glm::dot(other.half, glm::abs(axis * other.axes));
    // Parallel edges give a cross product near zero, where rounding alone could seem to separate
    // the boxes; the slack prevents that.
    return std::abs(glm::dot(between, axis)) > shadows + 1e-3f;
  };
  for (int i = 0; i < 3; ++i) {
    if (separates(axes[i]) || separates(other.axes[i])) return false;
    for (int k = 0; k < 3; ++k)
      if (separates(glm::cross(axes[i], other.axes[k]))) return false;
  }
  return true;
}

std::optional<StationRoom::Box> StationRoom::BodyOf(const SceneObject& piece, const Transform& at) {
  const auto* const collider = piece.Get<engine::MeshCollider>();
  if (!collider || !collider->GetMesh()) return std::nullopt;
  engine::Bounds bounds = collider->GetMesh()->GetBounds();
  // A piece from z -5 to 200 is counted from 26 on, while a hub from -150 to 150 stays whole. One
  // that ends at 20 becomes a box without depth.
  if (bounds.min.z > -kNeck) bounds.min.z = std::min(kNeck, bounds.max.z);  // hubs stand round their origin
  const Vec3 half = bounds.Size() * Vec3(kBodyShare, kBodyShare, 1) / 2.0f;
  return Box{at.PointToWorld(bounds.Center()), half, glm::mat3_cast(at.Turn())};
}

std::optional<StationRoom::Box> StationRoom::LaneOf(const SceneObject& piece, const Transform& at) {
  const auto* const dock = piece.GetBelow<DockingTrigger>(engine::Search::all);
  if (!dock) return std::nullopt;
  const Transform& mouth = dock->Place();
  // The lane starts at the mouth, so its middle lies 1000 ahead. The local place is used because a
  // template does not stand at the joint yet.
  const Vec3 middle = mouth.LocalPosition() + mouth.LocalTurn() * Vec3(0, 0, kLaneSize.z / 2);
  return Box{at.PointToWorld(middle), kLaneSize / 2.0f, glm::mat3_cast(at.Turn() * mouth.LocalTurn())};
}

bool StationRoom::MeetsAny(const Box& box, const std::vector<Box>& others) {
  return std::ranges::any_of(others, [&](const Box& other) { return box.Meets(other); });
}

bool StationRoom::Fits(const SceneObject& piece, const Transform& joint) const {
  const std::optional<Box> body = BodyOf(piece, joint), lane = LaneOf(piece, joint);
  // A piece without a collider has no body and passes this test.
  if (body && (MeetsAny(*body, bodies_) || MeetsAny(*body, lanes_))) return false;
  // Lanes may cross one another, but no body may stand in one. An up of 0.99 allows a tilt of
  // about 8 degrees.
  return !lane || (joint.Up().y > 0.99f && !MeetsAny(*lane, bodies_));
}

bool StationRoom::IsFree(Vec3 middle, Vec3 size) const {
  const Box box{middle, size / 2.0f, glm::mat3(1)};
  return !MeetsAny(box, bodies_) && !MeetsAny(box, lanes_);
}

// The piece must already stand at its final place.
void StationRoom::Take(const SceneObject& piece) {
  if (const auto body = BodyOf(piece, piece.Place())) bodies_.push_back(*body);
  if (const auto lane = LaneOf(piece, piece.Place())) lanes_.push_back(*lane);
}

bool StationRoom::IsNear(Vec3 point, float distance) const {
  return std::ranges::any_of(bodies_, [&](const Box& box) {
    const Vec3 away = (point - box.middle) * Vec3(1, 0, 1);
    // Measured from the side of the box, not its middle: with a half width of 40, a point 70 out
    // along that axis is 30 away.
    return glm::length(glm::max(glm::abs(away * box.axes) - box.half, 0.0f)) < distance;
  });
}

float StationRoom::Reach(Vec3 from) const {
  float reach = 0;
  for (const Box& box : bodies_) {
    const Vec3 away = box.middle - from;
    // A middle 300 away with halves of 30 and 40 reaches 350, as if a corner pointed straight
    // outwards.
    reach = std::max(reach, std::hypot(away.x, away.z) + std::hypot(box.half.x, box.half.z));
  }
  return reach;
}

}  // namespace game
