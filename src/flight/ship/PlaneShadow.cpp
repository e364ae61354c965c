/*
 * Lays a flat picture on the ground below the player's ship. It runs late in the frame, casts a
 * ray down from the ship, and then fits place, slope, direction and width to what the ray hit.
 */
#include "flight/ship/PlaneShadow.h"

#include "flight/pilot/PlayerSquadron.h"
#include "flight/ship/Masks.h"
#include "graphics/Renderer.h"
#include "physics/Physics.h"

namespace game {

BEHAVIOUR_TABLE(PlaneShadow) {}

void PlaneShadow::OnStart() {
  r = Object().Get<Renderer>();
  const Vec3 angles = Place().LocalEuler();
  Place().SetLocalEuler({90, angles.y, angles.z});
  // Kept because OnLateFrame overwrites the width and must start from the original one each time.
  scaleX = Place().LocalScale().x;
}

void PlaneShadow::OnLateFrame() {
  if (!r) return;
  const PlaneBody* const ship = PlayerSquadron::GetPlaneBody();
  engine::RayHit hit;
  // The ray starts 10 units ahead of the ship and reaches 100 down. With no ship or no ground in
  // reach the shadow is off, and the return below also protects the use of ship and hit.
  r->SetEnabled(ship &&
                engine::Physics::Raycast({ship->Place().Position() + ship->Place().Forward() * 10.0f, -engine::kUp},
                                         100, Masks::groundLayerMask, hit));
  if (!r->IsEnabled()) return;
  const Vec3 shipAngles = ship->Place().LocalEuler();
  // One unit above the ground, so that the surface doesn't cover it.
  Place().SetPlace(hit.point + engine::kUp, engine::LookAlong(hit.normal));
  const Vec3 angles = Place().LocalEuler();
  Place().SetLocalEuler({angles.x, shipAngles.y + 180, angles.z});
  const Vec3 scale = Place().LocalScale();
  // A rolled ship casts a narrower shadow: half the width at 45 degrees, none at 90.
  Place().SetLocalScale({(1 - std::abs(engine::DeltaAngle(0, shipAngles.z)) / 90) * scaleX, scale.y, scale.z});
}

}  // namespace game
