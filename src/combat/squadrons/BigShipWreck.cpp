/*
 * Moves a wreck by one drift and one turn that Setup chooses from the ship's speed; OnFrame
 * applies both in proportion to the frame's time. OutpostRotation replaces the turn alone.
 */
#include "combat/squadrons/BigShipWreck.h"

#include "base/Random.h"
#include "scene/Time.h"

namespace game {
namespace {

constexpr float kPartingSpeed = 10, kFastestSinking = 20;  // units a second

}  // namespace

BEHAVIOUR_TABLE(BigShipWreck) {
  table.Fields<&BigShipWreck::speed, &BigShipWreck::rotate>();
}

float BigShipWreck::R(float a) {
  return engine::Random::Float(-a, a);
}

void BigShipWreck::Setup(engine::Vec3 shipSpeed, bool front) {
  rotate = {R(5), R(3), R(15)};
  // A ship at 30 units a second leaves a front half at 40 and a rear half at 20, both on its old
  // course.
  speed = shipSpeed + engine::Normalized(shipSpeed) * (front ? kPartingSpeed : -kPartingSpeed);
  if (front) rotate.x = std::abs(rotate.x);  // the bow always dips
}

void BigShipWreck::OutpostRotation() {
  rotate = {R(3), R(5), R(3)};
}

void BigShipWreck::OnFrame() {
  const float delta = engine::Time::Delta();
  Place().Move(speed * delta);
  Place().RotateLocally(rotate * delta);
  // The pull adds one unit a second in each second, until the sinking speed has reached the limit.
  if (speed.y > -kFastestSinking) speed.y -= delta;
}

}  // namespace game
