/*
 * Measures how far the object moved since the last frame and, when that is more than 100 units,
 * adds the same step to its systems' particles.
 */
#include "mission/effects/spare/ParticleMover.h"

namespace game {

BEHAVIOUR_TABLE(ParticleMover) {
  table.Fields<&ParticleMover::particle>();
}

void ParticleMover::OnLateFrame() {
  constexpr float kLongestStep = 100;  // more in one frame is a jump
  // The exchange stores the new place after short steps too, so they do not add up to a jump.
  const engine::Vec3 moved = Place().Position() - std::exchange(lastPos, Place().Position());
  if (glm::dot(moved, moved) <= kLongestStep * kLongestStep) return;
  for (const auto& system : particle) {
    if (!system) continue;
    for (engine::Particle& one : system->Particles()) one.position += moved;
  }
}

}  // namespace game
