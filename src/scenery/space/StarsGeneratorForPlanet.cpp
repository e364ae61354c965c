/*
 * Mirrors the stars into the upper half and lifts low ones: a height of 0.1 becomes 0.5 before
 * normalizing.
 */
#include "scenery/space/StarsGeneratorForPlanet.h"

namespace game {

BEHAVIOUR_TABLE(StarsGeneratorForPlanet) {}

StarsGenerator::Star StarsGeneratorForPlanet::MakeStar(int j, engine::Vec3 direction, float chance) const {
  direction.y = std::abs(direction.y);
  if (direction.y < 0.2f) direction.y += 0.4f;
  return StarOfRank(j, 5, 50, engine::Normalized(direction), chance);
}

}  // namespace game
