/*
 * Draws a ring's density and pattern from a generator that is seeded anew by star and planet, so
 * the same ring comes out alike each time.
 */
#include "universe/galaxy/UniverseCreator.h"

#include "graphics/Material.h"
#include "state/player/Player.h"
#include "universe/galaxy/SpaceLocation.h"
#include "universe/galaxy/SpaceMap.h"

namespace game {
namespace {

constexpr float kSmallestGiant = 1.3f, kLargestGiant = 1.5f;  // scales of the planets that have such rings

}  // namespace

void UniverseCreator::SetSeed(int systemId, int planetId, int moonId, int offset) {
  // Star 2 and planet 3 give 1021500000. Unsigned arithmetic wraps round instead of overflowing.
  rnd = engine::Xorshift(uint32_t(systemId) * 10000000u + uint32_t(planetId) * 500000u + uint32_t(moonId) * 25000u +
                         uint32_t(offset) + 1000000000u);
}

void UniverseCreator::UpdateRingMaterial(const SpaceLocation& location, engine::Material& mat) {
  SetSeed(SpaceMap::StarIdFromString(Player::currentStarSystemID), SpaceMap::PlanetIdFromString(location.id), 0, 0);
  // A scale of 1.4 gives size 0.5 and density 0.75, before the random factor.
  const float size = engine::Clamp01((location.scale - kSmallestGiant) / (kLargestGiant - kSmallestGiant));
  const float density = size * 0.5f + 0.5f;
  mat.SetFloat("_Density", engine::Clamp01(density * (1 + (1.2f - 1) * rnd.Float())));
  mat.SetFloat("_Seed", rnd.Float());
}

}  // namespace game
