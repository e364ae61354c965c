/*
 * Holds the star systems and wormholes of the galaxy in two lists and finds them by id, by place
 * or by the systems they link. Lookups walk the lists in the order of adding and give null when
 * nothing fits. BuildWorld leaves the filling to LogicManager and does nothing while star systems
 * exist, so Reset has to come before a new galaxy. OrbitPlanets then moves the places on as the
 * player's time advances.
 */
#include "universe/galaxy/SpaceMap.h"

#include "base/Numbers.h"
#include "logic/runtime/LogicManager.h"
#include "state/player/Player.h"
#include "universe/fleets/FleetManager.h"
#include "universe/galaxy/SpaceLocation.h"
#include "universe/galaxy/StarSystem.h"

namespace game {
namespace {

template <class Condition>
WormholePtr FirstWormhole(const std::vector<WormholePtr>& links, Condition condition) {
  const auto found = std::ranges::find_if(links, [&](const WormholePtr& link) { return condition(*link); });
  return found == links.end() ? nullptr : *found;
}

}  // namespace

void SpaceMap::Reset() {
  starSystem.clear();
  wormhole.clear();
  showWormholes = true;
  // The index holds the fleets themselves, so they would still be found by id after their star
  // systems are gone.
  FleetManager::ClearIndex();
}

void SpaceMap::BuildWorld() {
  if (!starSystem.empty()) return;
  LogicManager::BuildWorld();
  // A new galaxy stands at hour 0. If the player's time is already 50, the first OrbitPlanets
  // moves it on by 50 hours at once.
  lastOrbitTime = 0;
}

void SpaceMap::AddStarSystem(StarSystemPtr ss) {
  starSystem.push_back(std::move(ss));
}
void SpaceMap::AddWormhole(WormholePtr w) {
  wormhole.push_back(std::move(w));
}

StarSystemPtr SpaceMap::GetStarSystem(std::string_view ssID) {
  const auto found = std::ranges::find_if(starSystem, [ssID](const StarSystemPtr& ss) { return ss->id == ssID; });
  return found == starSystem.end() ? nullptr : *found;
}

StarSystemPtr SpaceMap::GetCurrentStarSystem() {
  return GetStarSystem(Player::currentStarSystemID);
}

WormholePtr SpaceMap::GetWormhole(std::string_view ssID, std::string_view locID) {
  return FirstWormhole(wormhole, [&](const Wormhole& link) {
    // Place ids repeat between star systems, so system and place have to match at the same end of
    // the link.
    return (link.system_A_ID == ssID && link.location_A_ID == locID) ||
           (link.system_B_ID == ssID && link.location_B_ID == locID);
  });
}

WormholePtr SpaceMap::GetWormhole(std::string_view ssID, engine::Vec3 spacePosition) {
  const StarSystemPtr ss = GetStarSystem(ssID);
  if (!ss) return nullptr;
  const auto endsHere = [&](const std::string& system, const std::string& place) {
    if (system != ssID) return false;
    const SpaceLocationPtr end = ss->GetLocation(place);
    // The position need not be exact: anything closer than 5 to an end counts.
    return end && glm::distance(end->position, spacePosition) < 5;
  };
  return FirstWormhole(wormhole, [&](const Wormhole& link) {
    return endsHere(link.system_A_ID, link.location_A_ID) || endsHere(link.system_B_ID, link.location_B_ID);
  });
}

WormholePtr SpaceMap::GetWormholeBetween(std::string_view ssFrom, std::string_view ssTo) {
  return FirstWormhole(wormhole, [&](const Wormhole& link) {
    return (link.system_A_ID == ssFrom && link.system_B_ID == ssTo) ||
           (link.system_A_ID == ssTo && link.system_B_ID == ssFrom);
  });
}

void SpaceMap::GetNeighbourStars(std::string_view ssID, std::vector<StarSystemPtr>& ret) {
  ret.clear();
  const auto add = [&ret](const std::string& id) {
    if (StarSystemPtr ss = GetStarSystem(id)) ret.push_back(std::move(ss));
  };
  for (const WormholePtr& link : wormhole) {
    // Both ends are tested because a link works in either direction. Two links to the same star
    // put it into the result twice.
    if (link->system_A_ID == ssID) add(link->system_B_ID);
    if (link->system_B_ID == ssID) add(link->system_A_ID);
  }
}

uint8_t SpaceMap::StarIdFromString(std::string_view ssID) {
  // Reads up to two digits behind the letter, so "S7" gives 7 and "S12" gives 12. The empty case
  // is taken out because substr(1) would throw on it.
  return ssID.empty() ? uint8_t(0) : uint8_t(engine::IntOr(ssID.substr(1, 2), 0));
}
uint8_t SpaceMap::PlanetIdFromString(std::string_view locId) {
  // Takes one digit, so "P3M1" gives 3, its planet.
  return locId.starts_with("P") ? uint8_t(engine::IntOr(locId.substr(1, 1), 0)) : uint8_t(0);
}

void SpaceMap::OrbitPlanets() {
  const int passed = Player::GetTime() - lastOrbitTime;
  if (passed < 1) return;
  // Leaves lastOrbitTime as it is, so the hours missed here are made up for on a later call.
  if (!GetCurrentStarSystem()) return;
  for (const StarSystemPtr& ss : starSystem) ss->OrbitPlanets(passed);  // a story may take the player to any of them
  lastOrbitTime = Player::GetTime();
}

}  // namespace game
