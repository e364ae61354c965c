/*
 * Starts the object speed * delay ahead of its parent, 140 units by default, each time it is
 * enabled, then brings it back within delay seconds and hides the model.
 */
#include "mission/effects/spare/FakeMissile.h"

#include "scene/Time.h"

namespace game {

BEHAVIOUR_TABLE(FakeMissile) {
  table.Fields<&FakeMissile::speed, &FakeMissile::delay, &FakeMissile::missile>();
}

void FakeMissile::OnEnable() {
  Place().SetLocalPosition({0, 0, speed * delay});
  if (missile) missile->SetActive(true);
  fly = delay;
}

void FakeMissile::OnFrame() {
  // t falls from 1 to 0, and t - t * t is at most a quarter, so the arc rises to 12.5.
  constexpr float kArc = 50;  // four times its height
  if (fly < 0) return;
  fly -= engine::Time::Delta();
  const float t = delay > 0 ? fly / delay : 0;
  const engine::Vec3 place = Place().LocalPosition();
  Place().SetLocalPosition({place.x, kArc * (t - t * t), place.z - speed * engine::Time::Delta()});
  if (!missile) return;
  if (Object().Parent()) missile->Place().LookAt(Object().Parent()->Place().Position());
  if (fly < 0) missile->SetActive(false);
}

}  // namespace game
