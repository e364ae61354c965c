// An explosion, hit or plume of smoke from the pool: shown at a place with its sound, and hidden again after its time.
// Whoever keeps one beyond that may find that it shows somebody else's explosion.
#pragma once

#include <vector>

#include "mission/effects/eFX.h"
#include "mission/sound/eSoundFX.h"
#include "scene/Behaviour.h"

namespace engine {
class ParticleSystem;
}

namespace game {

class FX_Effect : public engine::Behaviour {
  BEHAVIOUR(FX_Effect, Behaviour)

 public:
  static constexpr float kBraking = 2;  // share of its speed that it loses in a second

  // None for `none`, and for a kind without a template.
  static FX_Effect* Get(eFX type, engine::Vec3 position);
  static FX_Effect* Get(eFX type, engine::Vec3 position, engine::Vec3 speed);

  void Show(engine::Vec3 position);
  void Hide();
  void HideAfterSeconds(float sec);          // or at the end of its life, if that is sooner
  void SetSpeed(engine::Vec3 drift);         // dies out in about half a second
  void Follow(engine::SceneObject* target);  // keeps its distance in the world, without turning
  void Rotate(const engine::SceneObject* target);
  void Detach();  // back to the pool's object, so that it outlives the one that it was hung on

  void OnCreate() override;
  void OnDisable() override;
  void OnFrame() override;

  float lifeTime = 2;  // seconds
  eFX type = eFX::none;
  eSoundFX sound = eSoundFX::none;
  float soundDelay = 0;
  std::vector<engine::Ref<engine::ParticleSystem>> particle;
  engine::Vec3 speed{0};
  bool useSpeed = false;
  engine::Ref<engine::SceneObject> follow;
  engine::Vec3 offset{0};

 private:
  void PlaySound();

  // Times on the game's clock rather than routines, which would allocate at every hit.
  double soundTime = INFINITY, hideTime = INFINITY;
};

}  // namespace game
