/*
 * Looks up the hull at the start and, after a random wait, deals it damage that skips the armour,
 * so it ends with the usual effects and callbacks.
 */
#include "combat/hulls/RandomTimeHullDestroy.h"

#include "base/Random.h"

namespace game {

BEHAVIOUR_TABLE(RandomTimeHullDestroy) {}

void RandomTimeHullDestroy::OnStart() {
  hull = Hull::Get(&Object());
  if (hull) Run(DestroySoon());
}

engine::Routine RandomTimeHullDestroy::DestroySoon() {
  constexpr float kDeadly = 1000000;
  co_await engine::Seconds(engine::Random::Float(1, 5));
  if (hull) hull->HitNoArmor(kDeadly);
}

}  // namespace game
