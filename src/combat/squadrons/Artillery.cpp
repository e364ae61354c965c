/*
 * Compares the clock with the time of the next shot in every frame, and each shot sets that time
 * anew. The first comes 15 to 25 seconds after the start, later ones 8 to 20 seconds apart.
 */
#include "combat/squadrons/Artillery.h"

#include "base/Random.h"
#include "mission/effects/FX_Effect.h"
#include "scene/Time.h"

namespace game {

BEHAVIOUR_TABLE(Artillery) {
  table.Fields<&Artillery::shootFX, &Artillery::shootPos, &Artillery::anim, &Artillery::shootAnimName>();
}

void Artillery::OnStart() {
  time = engine::Time::Now() + engine::Random::Float(15, 25);
}

void Artillery::OnFrame() {
  if (time <= engine::Time::Now()) Shoot();
}

void Artillery::Shoot() {
  if (anim) anim->Play(shootAnimName);
  FX_Effect* flash = shootPos ? FX_Effect::Get(shootFX, shootPos->Place().Position()) : nullptr;
  if (flash) flash->Place().SetTurn(shootPos->Place().Turn());
  // Set even when there is no animation or muzzle, or Shoot would run again in each frame.
  time = engine::Time::Now() + engine::Random::Float(8, 20);
}

}  // namespace game
