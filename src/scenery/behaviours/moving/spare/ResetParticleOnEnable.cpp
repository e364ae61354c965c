/*
 * Plays the given system at each enabling; if none is given, it looks for its object's own and
 * keeps it.
 */
#include "scenery/behaviours/moving/spare/ResetParticleOnEnable.h"

namespace game {

BEHAVIOUR_TABLE(ResetParticleOnEnable) {
  table.Fields<&ResetParticleOnEnable::particle>();
}

void ResetParticleOnEnable::OnEnable() {
  if (!particle) particle = Object().Get<engine::ParticleSystem>();
  if (particle) particle->Play();
}

}  // namespace game
