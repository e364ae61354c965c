/*
 * Turns the turret and pitches the barrel at random speeds, which are drawn anew after a random
 * number of seconds, while `dir` sends the barrel back at the ends of its range. Without both
 * parts OnFrame does nothing.
 */
#include "combat/squadrons/SpotlightTurret.h"

#include "base/Random.h"
#include "scene/Time.h"

namespace game {

BEHAVIOUR_TABLE(SpotlightTurret) {
  table.Fields<&SpotlightTurret::turret, &SpotlightTurret::barrel>();
}

void SpotlightTurret::OnStart() {
  if (barrel) barrel->Place().SetLocalEuler({engine::Random::Int(-80, -40), 0, 0});
  if (turret) turret->Place().SetLocalEuler({0, engine::Random::Int(0, 360), 0});
  // A time already past makes the first frame draw speeds.
  time = engine::Time::Now() - 1;
}

void SpotlightTurret::OnFrame() {
  constexpr float kSteepest = 290, kFlattest = 320;
  if (!turret || !barrel) return;
  if (time < engine::Time::Now()) {
    time = engine::Time::Now() + engine::Random::Int(5, 15);
    speedY = float(engine::Random::Int(-50, 50));
    speedX = float(engine::Random::Int(1, 5));
  }
  const float pitch = barrel->Place().LocalEuler().x;
  // A pitch of -70 degrees is the same as 290, and -40 the same as 320. Between the two `dir`
  // keeps its value.
  if (pitch < kSteepest) dir = 1;
  if (pitch > kFlattest) dir = -1;
  barrel->Place().RotateLocally({speedX * dir * engine::Time::Delta(), 0, 0});
  turret->Place().RotateLocally({0, speedY * engine::Time::Delta(), 0});
}

}  // namespace game
