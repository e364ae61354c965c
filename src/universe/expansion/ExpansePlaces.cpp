/*
 * Scores the places of one star system for one nation and picks the highest. The constructor notes
 * which fleet stands where; FindBest then rates each place for ground or space, with points for
 * the kind of place and for the neighbours around the same planet. FindLowOrbitNear skips the
 * scores and takes the first free low orbit.
 */
#include "universe/expansion/ExpansePlaces.h"

#include <array>

#include "universe/fleets/Fleet.h"
#include "universe/galaxy/SpaceLocationUtility.h"

namespace game {
namespace {

// Marks a place that cannot be used. FindBest wants at least -99, so very poor places fail too: a
// surface worth 10 beside three foreign fleets comes to 10 - 150 = -140.
constexpr float kNever = -100;

bool IsPlanets(const SpaceLocation& place) {
  return place.id.starts_with("P");
}
bool IsMoons(const SpaceLocation& place) {
  return place.id.find('M') != std::string::npos;
}

}  // namespace

ExpansePlaces::ExpansePlaces(const StarSystem& ss, eNation nation) : ss_(ss), nation_(nation) {
  // The keys are views and not copies, so the ids must outlive this object. If several fleets
  // share a place, the last one is kept.
  for (const FleetPtr& fleet : ss.fleets) fleets_[fleet->spaceLocationID] = fleet.get();
}

bool ExpansePlaces::IsFree(const SpaceLocation& place) const {
  return !place.id.empty() && place.Accesible() && !place.IsWormhole() && !fleets_.contains(place.id);
}

// Nations stay together, and away from others.
float ExpansePlaces::GetNeighbourhoodScore(const SpaceLocation& place, float selfScore) const {
  std::array<int, ExpanseModule::MaxLocationsPerPlanet> indices;
  const int count = SpaceLocationUtility::GetPlanetLocations(ss_, place, indices);
  float score = 0;
  for (int i = 0; i < count; ++i) {
    const auto neighbour = fleets_.find(ss_.loc[size_t(indices[size_t(i)])]->id);
    // With a selfScore of 2, two own fleets and a foreign one give 2 + 2 - 50 = -46.
    if (neighbour != fleets_.end()) score += neighbour->second->nation == nation_ ? selfScore : -50;
  }
  return score;
}

float ExpansePlaces::GetGroundScore(const SpaceLocation& place) const {
  if (!IsFree(place) || place.IsCloud() || place.location == eLocation::earth_pacific) return kNever;
  float score = place.HasSurface() ? 10 : 0;
  if (IsMoons(place)) score -= 5;
  // A place whose id does not start with "P" can still win if nothing better is free: with a
  // surface it gets 10 - 50 = -40, which is above the limit.
  score += IsPlanets(place) ? GetNeighbourhoodScore(place, 2) : -50;
  if (place.location == eLocation::lo_orbit) score -= 5;
  if (place.location == eLocation::orbit) score -= 3;
  if (place.location == eLocation::hi_orbit) score += 1;
  return score;
}

float ExpansePlaces::GetSpaceScore(const SpaceLocation& place) const {
  if (!IsFree(place) || place.HasSurface()) return kNever;
  float score = IsMoons(place) ? 5 : 0;
  // Replaces the score from the line above instead of adding to it. Beside one fleet of its own, a
  // place in orbit gets -1 + 10 + 4 = 13, so units in space are spread out a little, while those
  // on the ground gather.
  if (IsPlanets(place)) score = GetNeighbourhoodScore(place, -1) + (IsMoons(place) ? 15 : 10);
  if (place.location == eLocation::orbit) score += 4;
  if (place.location == eLocation::lo_orbit) score -= 5;
  if (place.location == eLocation::hi_orbit) score += 2;
  if (place.IsCloud()) score += 1;
  return score;
}

SpaceLocationPtr ExpansePlaces::FindBest(ExpanseModule::UnitLocation where) const {
  const bool onGround = where == ExpanseModule::UnitLocation::Ground;
  SpaceLocationPtr best;
  float bestScore = kNever;
  for (const SpaceLocationPtr& place : ss_.loc) {
    const float score = onGround ? GetGroundScore(*place) : GetSpaceScore(*place);
    // Of equal scores the first place in the list stays, which keeps the choice the same each
    // time.
    if (score <= bestScore) continue;
    bestScore = score;
    best = place;
  }
  return bestScore < kNever + 1 ? nullptr : best;
}

SpaceLocationPtr ExpansePlaces::FindLowOrbitNear(const SpaceLocation& ground) const {
  const SpaceLocationPtr planet = SpaceLocationUtility::GetPlanetOf(ss_, ground);
  if (!planet) return nullptr;
  std::array<int, 100> indices;
  const int count = SpaceLocationUtility::GetPlanetLocations(ss_, *planet, indices);
  for (int i = 0; i < count; ++i) {
    const SpaceLocationPtr& place = ss_.loc[size_t(indices[size_t(i)])];
    if (place->location == eLocation::lo_orbit && !fleets_.contains(place->id)) return place;
  }
  // No low orbit is free; BuildMineOutpost then looks for any place in space.
  return nullptr;
}

}  // namespace game
