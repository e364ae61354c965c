/*
 * Answers the questions that jobs ask of the world around the player: which places and stations
 * are free to use, where the player is, and which fleets still live. It also puts the jobs' fleets
 * into the current star system and takes them out again. Fleets are looked up by id at each call,
 * because jobs keep ids and a fleet may be gone by then. Searches that find nothing answer with
 * null, an empty string or an empty list, which callers must check.
 */
#include "quests/jobs/QuestHelper.h"

#include "state/nations/Relations.h"
#include "state/player/Player.h"
#include "state/player/Skills.h"
#include "universe/docking/DockingPermission.h"
#include "universe/fleets/FleetManager.h"
#include "universe/galaxy/SpaceLocation.h"
#include "universe/galaxy/SpaceMap.h"
#include "universe/galaxy/StarSystem.h"
#include "universe/ships/ShipsManager.h"

namespace game {
namespace {

constexpr float kShortestRoute = 1500;

// `isLocation` tells whether `start` is the id of a place or of a fleet.
FleetPtr AddToCurrentSystem(const std::string& id, const std::string& start, bool isLocation, eFleetState state,
                            eNation nation) {
  const StarSystemPtr system = SpaceMap::GetCurrentStarSystem();
  // Callers get a fleet even without a system, but it stands at the origin, has no nation set and
  // isn't known to `FleetManager`, so a later search by id won't find it through this call.
  if (!system) return std::make_shared<Fleet>(id, engine::Vec3(0), state);
  const auto fleet = std::make_shared<Fleet>(id, *system, start, state, isLocation);
  fleet->SetNation(nation);
  FleetManager::Add(*system, fleet);
  return fleet;
}

}  // namespace

std::vector<SpaceLocationPtr> QuestHelper::FindEmptySpaceLocations() {
  const StarSystemPtr system = SpaceMap::GetCurrentStarSystem();
  if (!system) return {};
  const std::vector<FleetPtr> fleets = FleetManager::GetAllFleets();
  std::vector<SpaceLocationPtr> empty;
  for (const SpaceLocationPtr& place : system->loc) {
    if (!place->Accesible() || place->IsWormhole()) continue;
    // A place counts as taken as soon as one fleet names it as its location, whoever owns that
    // fleet.
    if (std::ranges::find(fleets, place->id, &Fleet::spaceLocationID) == fleets.end()) empty.push_back(place);
  }
  return empty;
}

std::string QuestHelper::AnyEmptyLocation() {
  const std::vector<SpaceLocationPtr> empty = FindEmptySpaceLocations();
  return empty.empty() ? "" : AnyOf(empty)->id;
}

std::vector<FleetPtr> QuestHelper::GetAllStations() {
  std::vector<FleetPtr> stations = FleetManager::GetAllFleets();
  // The station where the player is docked is left out, so a job doesn't lead to where it was
  // taken. Fleets without an id go too, since a job couldn't find them again.
  std::erase_if(stations,
                [](const FleetPtr& f) { return !f->HasHangar() || f->id.empty() || f->id == Player::dockFleetID; });
  return stations;
}

FleetPtr QuestHelper::PickDestination(bool mustBeKnown) {
  std::vector<FleetPtr> stations = GetAllStations();
  std::erase_if(stations, [mustBeKnown](const FleetPtr& f) {
    if (f->GetFleetRealType() == eFleetType::jumpGate) return true;  // its hangar closes once it is built
    return !DockingPermission::CanDockAtFleet(f) || f->IsHidden() || (mustBeKnown && !f->IsKnown());
  });
  // A single candidate isn't enough: with fewer than two the answer is null.
  return stations.size() < 2 ? nullptr : AnyOf(stations);
}

bool QuestHelper::Get2RandomStations(std::string& station1, std::string& station2) {
  std::vector<FleetPtr> stations = GetAllStations();
  if (stations.size() < 2) return false;
  const FleetPtr first = AnyOf(stations);
  std::erase_if(stations, [&first](const FleetPtr& f) { return f->id == first->id; });  // campaigns can repeat an id
  if (stations.empty()) return false;
  const FleetPtr second = AnyOf(stations);
  station1 = first->id;
  station2 = second->id;
  // Both ids are already written when the route proves too short, so callers must go by the result
  // and not by the strings. A distance of 1499 fails, 1500 passes.
  return first->DistanceTo(second->GetPosition()) >= kShortestRoute;
}

bool QuestHelper::IsStation(const Fleet& f) {
  const eFleetType type = f.GetFleetType();
  return type == eFleetType::station_A || type == eFleetType::station_B || type == eFleetType::station_G;
}

// The range shrinks to the best distance so far. With a range of 500 and fleets at 300, 400 and
// 300, the first is taken, the second skipped, and the third replaces the first, because an equal
// distance still counts. Null means that none was in range.
FleetPtr QuestHelper::Nearest(const std::vector<FleetPtr>& fleets, engine::Vec3 to, float range) {
  FleetPtr nearest;
  for (const FleetPtr& fleet : fleets) {
    const float distance = fleet->DistanceTo(to);
    if (distance > range) continue;
    range = distance;
    nearest = fleet;
  }
  return nearest;
}

FleetPtr QuestHelper::GetDockedStation() {
  return FleetManager::GetFleetByID(Player::dockFleetID);
}

eNation QuestHelper::GetDockedNation() {
  const FleetPtr station = GetDockedStation();
  // Without a docked station the transport nation stands in, so callers get a real nation.
  return station ? station->GetNation() : eNation::transport;
}

// Of several fleets at one place any can count as the player's.
bool QuestHelper::IsPlayerAt(const std::string& fleetID) {
  const FleetPtr nearest = FleetManager::GetPlayerFleet(), fleet = FleetManager::GetFleetByID(fleetID);
  return nearest && fleet && fleet->DistanceTo(nearest->GetPosition()) < 1;
}

bool QuestHelper::IsDockedAt(const std::string& fleetID) {
  // The id must not be empty, or a job without a station would match a player whose `dockFleetID`
  // is empty.
  return Player::IsInBase() && !fleetID.empty() && Player::dockFleetID == fleetID;
}

bool QuestHelper::HasEnemy() {
  return Relations::HasEnemy(eNation::player);
}

eNation QuestHelper::GetEnemy() {
  return Relations::GetRandomEnemyOf(eNation::player);
}

FleetPtr QuestHelper::AddFleet(const std::string& fID, const std::string& startLoc, eFleetState st, eNation nation) {
  return AddToCurrentSystem(fID, startLoc, true, st, nation);
}

FleetPtr QuestHelper::AddFleetAtStation(const std::string& fID, const std::string& stationID, eFleetState st,
                                        eNation nation) {
  const FleetPtr station = FleetManager::GetFleetByID(stationID);
  // The station's place is preferred as the start. Without one, or when no such station is found,
  // the fleet starts from the station's id instead.
  const std::string place = station ? station->GetSpaceLocationID(false) : "";
  if (place.empty()) return AddToCurrentSystem(fID, stationID, false, st, nation);  // a carrier in open space
  return AddFleet(fID, place, st, nation);
}

std::vector<FleetPtr> QuestHelper::AddEnemiesAtEmptyLocations(const Ids& ids) {
  std::vector<SpaceLocationPtr> empty = FindEmptySpaceLocations();
  std::vector<FleetPtr> fleets;
  for (const std::string& id : ids) {
    // There can be fewer fleets than ids: five ids and three empty places give three fleets, and
    // the last two ids stay unused.
    if (empty.empty()) break;
    const SpaceLocationPtr place = AnyOf(empty);
    // Taken off the list so that no two of these fleets share a place.
    std::erase(empty, place);
    fleets.push_back(AddFleet(id, place->id, eFleetState::known, GetEnemy()));
  }
  return fleets;
}

void QuestHelper::FillRandomFighters(Fleet& f, int groups) {
  const int level = Skills::GetLevel();
  for (int i = 0; i < groups; ++i) {
    // Group sizes grow with the level within limits. The bounds passed are 2 and 4 at level 1, 5
    // and 10 at level 10, and 6 and 13 at level 20; the lower one stays below the upper at any
    // level.
    const int count = engine::Random::Int(std::clamp(level / 2, 2, 6), std::clamp(level, 4, 13));
    f.AddShips(ShipsManager::GetRandomFighter(), count, -1);
  }
}

QuestHelper::Ids QuestHelper::NumberedIds(const std::string& prefix, int count) {
  Ids ids;
  // A prefix "x" and a count of 3 give "x0", "x1" and "x2". The same arguments give the same ids
  // again, so a job can rebuild them.
  for (int i = 0; i < count; ++i) ids.push_back(prefix + std::to_string(i));
  return ids;
}

bool QuestHelper::IsAlive(const std::string& fleetID) {
  const FleetPtr fleet = FleetManager::GetFleetByID(fleetID);
  // A fleet that can't be found counts as dead.
  return fleet && fleet->IsAlive();
}

void QuestHelper::DeleteFleets(const Ids& ids) {
  // Ids whose fleets have already gone are passed over, so this can be called again for the same
  // list. `Check` runs once, after the last deletion.
  for (const std::string& id : ids)
    if (const FleetPtr fleet = FleetManager::GetFleetByID(id)) fleet->Delete();
  FleetManager::Check();
}

}  // namespace game
