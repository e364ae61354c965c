/*
 * Answers questions about the places of one star and turns those places round it as game time goes
 * by. The look-ups walk the one list of places and give null when nothing fits. A place is also
 * judged by its distance from the star, and that is how moons find the planet they turn with.
 */
#include "universe/galaxy/StarSystem.h"

#include "core/services/Trl.h"
#include "universe/galaxy/SpaceLocation.h"

namespace game {

StarSystem::StarSystem(std::string sid, std::string n, float iscale, engine::Color sunColor, engine::Vec3 pos,
                       float farOrbitDistance)
    : id(std::move(sid)),
      myName(std::move(n)),
      scale(iscale),
      starColor(sunColor),
      position(pos),
      farOrbit(farOrbitDistance) {}

SpaceLocationPtr StarSystem::GetLocation(std::string_view locID) const {
  if (locID.empty()) return nullptr;
  const auto found = std::ranges::find_if(loc, [locID](const SpaceLocationPtr& place) { return place->id == locID; });
  return found == loc.end() ? nullptr : *found;
}

SpaceLocationPtr StarSystem::GetLocation(std::string_view locID, int maxLength) const {
  // Compares just the first maxLength characters: "P12" with a length of 2 finds the place "P1". A
  // shorter id gives null, and of equal ids the one added last wins.
  const std::string_view start = locID.substr(0, size_t(maxLength));
  if (int(start.size()) < maxLength) return nullptr;
  const auto found = std::find_if(loc.rbegin(), loc.rend(), [start](const auto& place) { return place->id == start; });
  return found == loc.rend() ? nullptr : *found;
}

SpaceLocationPtr StarSystem::GetLocationInRange(engine::Vec3 pos, float range, bool allowAll) const {
  SpaceLocationPtr nearest;
  float best = 1e7f;
  for (const SpaceLocationPtr& place : loc) {
    if (!allowAll && (place->icon == eSpaceLocationIcon::none || !place->Accesible())) continue;
    const float away = glm::distance(place->position, pos);
    if (away >= best) continue;
    best = away;
    nearest = place;
  }
  // The range is checked after the search, so it never changes which place counts as nearest.
  return best <= range ? nearest : nullptr;
}

bool StarSystem::IsPositionInAsteroidsBelt(engine::Vec3 pos) const {
  const float distance = glm::length(pos);
  return std::ranges::any_of(loc, [distance](const SpaceLocationPtr& place) {
    // The belt is a ring round the origin: one at distance 5000 holds 4511 but not 4510.
    return place->location == eLocation::asteroidsBelt && std::abs(place->distance - distance) < 490;
  });
}

// With several planets inside the 500, the first in the list is taken.
SpaceLocationPtr StarSystem::FindNearestPlanet(float distance) const {
  const auto found = std::ranges::find_if(loc, [distance](const SpaceLocationPtr& place) {
    return place->location == eLocation::planet && place->orbit && std::abs(place->distance - distance) <= 500;
  });
  return found == loc.end() ? nullptr : *found;
}

void StarSystem::OrbitPlanets(int time) {
  for (const SpaceLocationPtr& place : loc) {
    if (place->location == eLocation::asteroidsBelt || place->IsWormhole()) continue;
    const bool isPlanet = place->location == eLocation::planet && place->orbit;
    // Moons, orbits and whatever else is near a planet turn like it, and so stay beside it.
    const SpaceLocationPtr body = isPlanet ? place : FindNearestPlanet(place->distance);
    if (!body) continue;
    const float radius = body->distance / 1000;
    // The turn falls with the radius to the power of 1.5, as in Kepler's third law. At distance
    // 4000 the radius is 4, so 24 hours give 0.08 / 8 = 0.01.
    place->Orbit(1 / std::sqrt(radius * radius * radius) * float(time) * 0.08f / 24);
  }
}

std::string StarSystem::GetMyName() const {
  return Trl::Get(myName);
}

int StarSystemComparer::Compare(const StarSystem& x, const StarSystem& y) {
  // Squared lengths sort like the lengths themselves and need no root.
  const float a = glm::dot(x.position, x.position), b = glm::dot(y.position, y.position);
  return a > b ? 1 : a < b ? -1 : 0;
}

}  // namespace game
