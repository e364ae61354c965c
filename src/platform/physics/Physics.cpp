/*
 * Answers casts by walking the colliders along the way and keeping the nearest hit so far. Both
 * casts normalise the direction, so that distances are lengths in the world, and collect into a
 * local hit that is copied out only on success. A ball cast asks each collider for its solid
 * pieces, first testing them for touch at the start and then for a meeting on the way.
 */
#include "physics/Physics.h"

#include "physics/ColliderTree.h"
#include "physics/Triggers.h"
#include "scene/SceneObject.h"

namespace engine {
namespace {

bool Counts(const Collider& collider, LayerMask mask) {
  // An object whose layer is outside 0 to 31 has an empty mask and is never hit.
  return !collider.IsTrigger() && (mask & Layers::Mask(collider.Object().Layer()));
}

}  // namespace

bool Physics::Raycast(const Ray& ray, float length, LayerMask mask, RayHit& hit) {
  const Ray way{ray.origin, Normalized(ray.direction)};
  if (length <= 0 || way.direction == Vec3(0)) return false;
  ColliderTree::Settle();
  RayHit nearest;
  nearest.distance = length;
  Collider* found = nullptr;
  ColliderTree::ForEachAlong(way, 0, nearest.distance, [&](Collider& collider) {
    if (Counts(collider, mask) && collider.MeetsRay(way, nearest)) found = &collider;
  });
  if (!found) return false;
  nearest.object = found->Object();
  nearest.collider = *found;
  nearest.point = way.At(nearest.distance);
  hit = nearest;
  return true;
}

bool Physics::Raycast(const Ray& ray, float length, LayerMask mask) {
  RayHit hit;
  return Raycast(ray, length, mask, hit);
}

bool Physics::SphereCast(const Ray& ray, float radius, float length, LayerMask mask, RayHit& hit, AtStart touching) {
  const Ray way{ray.origin, Normalized(ray.direction)};
  if (length <= 0 || way.direction == Vec3(0)) return false;
  ColliderTree::Settle();
  static std::vector<Convex> pieces;
  RayHit nearest;
  nearest.distance = length;
  Collider* found = nullptr;
  bool touchesAtStart = false;
  ColliderTree::ForEachAlong(way, radius, nearest.distance, [&](Collider& collider) {
    if (!Counts(collider, mask)) return;
    // Only the way up to the nearest hit so far matters. From (0,0,0) along x with distance 10 and
    // radius 1, the box runs from (-1,-1,-1) to (11,1,1).
    Bounds box{way.origin, way.origin};
    box.Add(way.At(nearest.distance));
    pieces.clear();
    collider.AddPieces({box.min - radius, box.max + radius}, pieces);
    bool touches = false;
    for (const Convex& piece : pieces) {
      Vec3 highest;
      if (!piece.TouchesBall(way.origin, radius, highest)) continue;
      touches = true;
      // One touching piece leaves out the whole collider, so all pieces are tested for touch
      // before any is tested on the way.
      if (touching == AtStart::leftOut) return;
      // Among all pieces and colliders touched at the start, the highest point wins; on a tie the
      // earlier one stays.
      if (touchesAtStart && highest.y <= nearest.point.y) continue;
      touchesAtStart = true;
      found = &collider;
      nearest.point = highest;
      nearest.normal = Normalized(way.origin - highest);
      nearest.distance = 0;
      nearest.triangle = piece.triangle;
    }
    // Nothing on the way can come before distance 0.
    if (touches || touchesAtStart) return;
    for (const Convex& piece : pieces) {
      if (!piece.MeetsBall(way, radius, nearest.distance, nearest.point, nearest.normal)) continue;
      found = &collider;
      nearest.triangle = piece.triangle;
    }
  });
  if (!found) return false;
  nearest.object = found->Object();
  nearest.collider = *found;
  hit = nearest;
  return true;
}

void Physics::RaiseTriggers() {
  Triggers::Raise();
}

}  // namespace engine
