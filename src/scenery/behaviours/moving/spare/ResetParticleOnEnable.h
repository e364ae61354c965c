// Starts particles from their beginning whenever it is switched on.
#pragma once

#include "graphics/ParticleSystem.h"
#include "scene/Behaviour.h"

namespace game {

class ResetParticleOnEnable : public engine::Behaviour {
  BEHAVIOUR(ResetParticleOnEnable, Behaviour)

 public:
  void OnEnable() override;

  engine::Ref<engine::ParticleSystem> particle;  // none: its object's own
};

}  // namespace game
