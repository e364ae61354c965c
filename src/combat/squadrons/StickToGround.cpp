/*
 * Waits three frames, then moves the object to height 0 if it is a boat, or else to the ground
 * that a ray from above finds.
 */
#include "combat/squadrons/StickToGround.h"

#include "flight/ship/Masks.h"
#include "physics/Physics.h"

namespace game {

BEHAVIOUR_TABLE(StickToGround) {
  table.Fields<&StickToGround::boat>();
}

engine::Routine StickToGround::StartYielded() {
  co_await engine::Frames(3);
  if (boat) {
    SetHeight(0);
  } else {
    Stick();
  }
}

void StickToGround::Stick() {
  constexpr float kOutOfTheWay = -100, kRayFrom = 990, kRayLength = 1000;
  SetHeight(kOutOfTheWay);  // or the ray would find its own colliders
  const engine::Vec3 above(Place().Position().x, kRayFrom, Place().Position().z);
  engine::RayHit hit;
  // The ray runs from 990 down to -10, so deeper ground isn't found.
  if (engine::Physics::Raycast({above, -engine::kUp}, kRayLength, Masks::groundLayerMask, hit)) SetHeight(hit.point.y);
}

void StickToGround::SetHeight(float height) {
  Place().Move({0, height - Place().Position().y, 0});
}

}  // namespace game
