/*
 * Runs one pooled effect from its showing to its hiding. FX_Manager finds or makes it for Get and
 * calls Show, which resets its motion, switches the object on and sets deadlines on the game's
 * clock; OnFrame moves it and acts when a deadline has passed. SetSpeed, Follow and
 * HideAfterSeconds have to come after Show, which overwrites what they set.
 */
#include "mission/effects/FX_Effect.h"

#include "graphics/ParticleSystem.h"
#include "mission/effects/FX_Manager.h"
#include "mission/sound/SoundManager.h"
#include "scene/Time.h"

namespace game {

using engine::Time;
using engine::Vec3;

BEHAVIOUR_TABLE(FX_Effect) {
  table.Fields<&FX_Effect::lifeTime, &FX_Effect::type, &FX_Effect::sound, &FX_Effect::soundDelay,
               &FX_Effect::particle>();
}

FX_Effect* FX_Effect::Get(eFX type, Vec3 position) {
  return FX_Manager::GetEffect(type, position);
}

FX_Effect* FX_Effect::Get(eFX type, Vec3 position, Vec3 speed) {
  FX_Effect* effect = Get(type, position);
  if (effect) effect->SetSpeed(speed);
  return effect;
}

void FX_Effect::OnCreate() {
  // A fresh copy starts switched off, since the pool takes an inactive effect for a free one.
  Object().SetActive(false);
}

void FX_Effect::OnDisable() {
  // Infinity stands for no deadline: the clock never reaches it.
  soundTime = hideTime = INFINITY;
}

void FX_Effect::Show(Vec3 position) {
  follow = nullptr;
  useSpeed = false;
  Place().SetPosition(position);
  Object().SetActive(true);
  soundTime = Time::Now() + soundDelay;
  if (soundDelay <= 0) PlaySound();
  for (const auto& system : particle) {
    if (system) system->Restart();
  }
  hideTime = Time::Now() + lifeTime;
}

void FX_Effect::PlaySound() {
  // Disarms the deadline, or OnFrame would start the sound again in every frame that follows.
  soundTime = INFINITY;
  if (sound != eSoundFX::none) SoundManager::Play(sound, Object());
}

void FX_Effect::Hide() {
  follow = nullptr;
  if (!IsGone()) Object().SetActive(false);
}

void FX_Effect::HideAfterSeconds(float sec) {
  hideTime = std::min(hideTime, Time::Now() + sec);
}

void FX_Effect::SetSpeed(Vec3 drift) {
  speed = drift;
  useSpeed = true;
}

void FX_Effect::Follow(engine::SceneObject* target) {
  if (!target) return;
  follow = target;
  // Measured from where the effect stands now, so it must already be in place.
  offset = Place().Position() - target->Place().Position();
}

void FX_Effect::Rotate(const engine::SceneObject* target) {
  if (target) Place().SetTurn(target->Place().Turn());
}

void FX_Effect::Detach() {
  Object().SetParent(FX_Manager::GetTransform());
}

void FX_Effect::OnFrame() {
  // A target wins over a drift: while there is one, the speed is neither used nor braked.
  if (follow) {
    Place().SetPosition(follow->Place().Position() + offset);
  } else if (useSpeed) {
    Place().Move(speed * Time::Delta());
    // In a frame of 0.02 seconds the share is 2 * 0.02 = 0.04, so a speed of 10 falls to 9.6.
    speed = engine::Lerp(speed, Vec3(0), kBraking * Time::Delta());
  }
  if (Time::Now() >= soundTime) PlaySound();
  if (Time::Now() >= hideTime) Hide();
}

}  // namespace game
