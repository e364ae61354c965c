// A galaxy of a few stars for tests, with the player in its first one.
#pragma once

#include "state/player/Player.h"
#include "universe/fleets/Fleet.h"
#include "universe/fleets/FleetManager.h"
#include "universe/galaxy/SpaceLocation.h"
#include "universe/galaxy/SpaceMap.h"
#include "universe/galaxy/StarSystem.h"

namespace game {

// The star's name is its id with a "t" in front, so a test that looks for S1 on the map expects
// "tS1".
inline StarSystemPtr AddStar(const std::string& id, engine::Vec3 position = engine::Vec3(0)) {
  auto star = std::make_shared<StarSystem>(id, "t" + id, 1.0f, engine::Color(), position, 5000.0f);
  SpaceMap::AddStarSystem(star);
  return star;
}

inline SpaceLocationPtr AddPlace(StarSystem& star, const std::string& id, float distance, float angle, eLocation kind,
                                 eSpaceLocationIcon icon = eSpaceLocationIcon::none, bool orbits = false) {
  auto place = std::make_shared<SpaceLocation>(id, distance, angle, icon, 1.0f, kind, orbits);
  star.AddSpaceLocation(place);
  return place;
}

// "S0" with a planet "P3" and its orbit, linked to "S1".
inline StarSystemPtr BuildSmallGalaxy() {
  // The map is global, so what an earlier test left there has to go before the first star is
  // added.
  SpaceMap::Reset();
  const StarSystemPtr home = AddStar("S0"), other = AddStar("S1", {3, 0, 0});
  AddPlace(*home, "P3", 3000, 0, eLocation::planet, eSpaceLocationIcon::earth, true);
  AddPlace(*home, "P3_o", 3100, 1, eLocation::orbit);
  // The end of a wormhole is named after the star it leads to: wS1 lies in S0, and wS0 in S1. The
  // link below lists both stars and then their ends in the same order.
  AddPlace(*home, "wS1", 5500, 90, eLocation::space, eSpaceLocationIcon::wormhole);
  AddPlace(*other, "wS0", 5500, 270, eLocation::space, eSpaceLocationIcon::wormhole);
  SpaceMap::AddWormhole(std::make_shared<Wormhole>(Wormhole{"S0", "S1", "wS1", "wS0"}));
  SpaceMap::SetDefaultStarSystem("S0");
  Player::currentStarSystemID = "S0";
  return home;
}

// Each ship in the list is added once, and without a list the fleet is a single fighter of
// concordia. The returned fleet is the one in FleetManager, so a test can still hide it or tie it
// to a place.
inline FleetPtr AddFleet(const std::string& id, engine::Vec3 position, std::vector<eShip> ships = {eShip::CI_fighter},
                         eNation nation = eNation::concordia) {
  const auto fleet = std::make_shared<Fleet>(id, position, eFleetState::known);
  fleet->nation = nation;
  for (const eShip ship : ships) fleet->AddShips(ship, 1, 0);
  FleetManager::Add(fleet);
  return fleet;
}

}  // namespace game
