// What jobs ask of the star system in which the player is, and how they put their fleets into it.
#pragma once

#include <string>
#include <vector>

#include "base/Random.h"
#include "state/player/Handles.h"
#include "universe/fleets/Fleet.h"

namespace game {

class QuestHelper {
 public:
  using Ids = std::vector<std::string>;

  static std::vector<SpaceLocationPtr> FindEmptySpaceLocations();
  static std::string AnyEmptyLocation();              // its id; "" when there is none
  static std::vector<FleetPtr> GetAllStations();      // all with a hangar, but the one at which the player is docked
  static FleetPtr PickDestination(bool mustBeKnown);  // one on the map that lets the player in; none of fewer than two
  static bool Get2RandomStations(std::string& station1, std::string& station2);  // false: none, or too near
  static bool IsStation(const Fleet& f);  // made of modules: no outpost, depot or carrier
  // Of equally near ones the last; none beyond the range.
  static FleetPtr Nearest(const std::vector<FleetPtr>& fleets, engine::Vec3 to, float range);

  static FleetPtr GetDockedStation();
  static eNation GetDockedNation();  // that of civil ships which set out from there
  static bool IsPlayerAt(const std::string& fleetID);
  static bool IsDockedAt(const std::string& fleetID);  // and in its hangar
  static bool HasEnemy();
  static eNation GetEnemy();

  // New fleets, still without ships.
  static FleetPtr AddFleet(const std::string& fID, const std::string& startLoc, eFleetState st, eNation nation);
  static FleetPtr AddFleetAtStation(const std::string& fID, const std::string& stationID, eFleetState st,
                                    eNation nation);
  static std::vector<FleetPtr> AddEnemiesAtEmptyLocations(const Ids& ids);  // each at its own, while there are any
  static void FillRandomFighters(Fleet& f, int groups = 1);  // in each as many as suit the player's level

  static Ids NumberedIds(const std::string& prefix, int count);
  static bool IsAlive(const std::string& fleetID);
  static void DeleteFleets(const Ids& ids);  // those that are still there

  template <class List>
  static const auto& AnyOf(const List& list) {  // which is not empty
    return list[size_t(engine::Random::Int(0, int(std::size(list))))];
  }
};

}  // namespace game
