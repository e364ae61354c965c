/*
 * Moves a piece thrown off by a wreck: Setup detaches it and gives it a random spin, OnFrame
 * applies gravity and drag, and a solid contact or a low height ends it in Bum.
 */
#include "flight/ship/PlanePart.h"

#include "base/Random.h"
#include "flight/ship/PlaneDestroyed.h"
#include "scene/Time.h"

namespace game {

BEHAVIOUR_TABLE(PlanePart) {
  table.Fields<&PlanePart::explGround>();
}

void PlanePart::Setup(engine::Vec3 sV) {
  speedV = sV;
  // Whole steps of 200 degrees a second for each axis, up to 600 either way; a part may get no
  // spin at all.
  for (int axis = 0; axis < 3; ++axis) rotateV[axis] = float(engine::Random::Int(-3, 3)) * 200;
  Object().SetParent(nullptr);
  Object().SetActive(true);
  PlaneDestroyed::FeelContacts(Object());
}

void PlanePart::OnFrame() {
  constexpr float kGravity = 50, kFastestFall = 50, kDrag = 0.3f;
  const float dt = engine::Time::Delta();
  Place().RotateLocally(rotateV * dt);
  // From rest the fall reaches its limit of 50 after one second. Drag slows just the sideways
  // motion.
  if (speedV.y > -kFastestFall) speedV.y -= kGravity * dt;
  speedV.x -= speedV.x * kDrag * dt;
  speedV.z -= speedV.z * kDrag * dt;
  Place().Move(speedV * dt);
  if (Place().Position().y < 3) Bum();
}

void PlanePart::OnTriggerEnter(engine::Collider& other) {
  if (PlaneDestroyed::IsSolid(other)) Bum();
}

void PlanePart::Bum() {
  if (Object().IsDying()) return;
  PlaneDestroyed::ShowCrash(explGround, Place().Position(), PlaneDestroyed::kSplashHeight);
  engine::SceneObject::Destroy(&Object());
}

}  // namespace game
