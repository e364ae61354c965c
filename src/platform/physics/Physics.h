// Casts through the scene, and the events of triggers. There are no forces. Colliders count where they are at the
// moment of the call, when they are enabled and active in the hierarchy, whatever is drawn.
#pragma once

#include "base/Math.h"
#include "physics/Layers.h"
#include "scene/Ref.h"

namespace engine {

class Collider;
class SceneObject;

struct RayHit {
  Ref<SceneObject> object;
  Ref<Collider> collider;
  Vec3 point{0};
  Vec3 normal{0};
  float distance = 0;
  int triangle = -1;  // of a mesh, counted through all its sub-meshes
};

class Physics {
 public:
  enum class AtStart { leftOut, reported };

  // The nearest collider on the ray within the length. Left out: triggers; boxes, balls and capsules that contain the
  // start; triangles seen from behind. `hit` is written only when something was hit.
  static bool Raycast(const Ray& ray, float length, LayerMask mask, RayHit& hit);
  static bool Raycast(const Ray& ray, float length, LayerMask mask = Layers::kAll);

  // The same for a ball on its way; `distance` is how far it comes. What it touches at the start is left out as a
  // whole, or else reported with distance 0 and the highest touching point.
  static bool SphereCast(const Ray& ray, float radius, float length, LayerMask mask, RayHit& hit,
                         AtStart touching = AtStart::leftOut);

  // After each physics step: tells the behaviours on both objects which triggers and colliders began or ceased to
  // overlap. A trigger's own way since the last step counts, too.
  static void RaiseTriggers();
};

}  // namespace engine
