/*
 * Keeps fleets in two places: each star system has its own list, and fleetIds maps an id to the
 * fleet that Add last stored under it. Most calls work on the current star system, while saving
 * and loading go through all of them. Check takes destroyed fleets out of the current list and
 * clears what else is kept under their ids. The temporary fleet is in neither place; it gives
 * GetPlayerFleet something to find where no listed fleet is near.
 */
#include "universe/fleets/FleetManager.h"

#include "base/Log.h"
#include "state/player/Player.h"
#include "state/saves/SaveFields.h"
#include "universe/fleets/Fleet.h"
#include "universe/fleets/FleetColor.h"
#include "universe/fleets/FleetMapSelection.h"
#include "universe/galaxy/SpaceLocation.h"
#include "universe/galaxy/SpaceMap.h"
#include "universe/galaxy/StarSystem.h"

namespace game {
namespace {

// The fleets of the current star system; none before the galaxy is built.
std::vector<FleetPtr>& CurrentFleets() {
  // Callers get a reference and may erase through it, so without a star system they need a real,
  // empty vector.
  static std::vector<FleetPtr> none;
  const StarSystemPtr ss = SpaceMap::GetCurrentStarSystem();
  return ss ? ss->fleets : none;
}

}  // namespace

void FleetManager::Add(const FleetPtr& f) {
  if (const StarSystemPtr ss = SpaceMap::GetDefaultStarSystem()) Add(*ss, f);
}
void FleetManager::Add(StarSystem& ss, const FleetPtr& f) {
  if (WithoutSeparators(f->id) != f->id) {  // campaigns come from strangers, and their fleets into the save
    engine::Log::Error("A fleet id has a character that separates the fields of a save: " + f->id);
    return;
  }
  ss.fleets.push_back(f);
  // A second fleet with the same id takes over this entry, while the first one stays in its star
  // system's list. Check relies on comparing the two.
  fleetIds[f->id] = f;
}

FleetPtr FleetManager::GetFleetFromAllSystems(const std::string& id) {
  const auto found = fleetIds.find(id);
  return found == fleetIds.end() ? nullptr : found->second;
}

FleetPtr FleetManager::GetFleetByID(std::string_view id) {
  if (id.empty()) return nullptr;
  const StarSystemPtr ss = SpaceMap::GetCurrentStarSystem();
  return ss ? GetFleetByID(*ss, id) : nullptr;
}

FleetPtr FleetManager::GetFleetByID(const StarSystem& ss, std::string_view id) {
  if (id.empty()) return nullptr;
  // Searches from the back, so that of several fleets with one id the one added last is found.
  const auto found = std::find_if(ss.fleets.rbegin(), ss.fleets.rend(), [id](const auto& f) { return f->id == id; });
  return found == ss.fleets.rend() ? nullptr : *found;
}

std::vector<FleetPtr> FleetManager::GetAllFleets() {
  // Destroyed fleets go first, so the copy returned holds none that Check would drop. Being a
  // copy, it stays valid when the list changes while a caller walks through it.
  Check();
  return CurrentFleets();
}
int FleetManager::GetFleetsCountInCurrentSystem() {
  Check();
  return int(CurrentFleets().size());
}

std::vector<FleetPtr> FleetManager::GetAllFleetsAtPosition(engine::Vec3 pos) {
  std::vector<FleetPtr> there;
  std::ranges::copy_if(CurrentFleets(), std::back_inserter(there),
                       [pos](const FleetPtr& fleet) { return fleet->DistanceTo(pos) < 1; });
  return there;
}

FleetPtr FleetManager::GetPlayerFleet() {
  FleetPtr nearest;
  // The limit starts at twice the merge distance and shrinks to each closer fleet. With fleets at
  // 3 and then 1, both within the limit, the second wins; at equal distances the one considered
  // first stays, which favours the temporary fleet.
  float limit = 2 * Fleet::mergeFleetDistance;
  const auto consider = [&](const FleetPtr& fleet) {
    const float distance = fleet->DistanceTo(Player::spacePosition);
    if (distance >= limit) return;
    limit = distance;
    nearest = fleet;
  };
  // A save from the cloud may have put the player into another star system since that place was chosen.
  const StarSystemPtr star = SpaceMap::GetCurrentStarSystem();
  if (tmpFleet && (tmpFleet->spaceLocationID.empty() || (star && star->GetLocation(tmpFleet->spaceLocationID))))
    consider(tmpFleet);
  for (const FleetPtr& fleet : CurrentFleets()) consider(fleet);
  return nearest;
}

FleetPtr FleetManager::GetTmpFleet(const SpaceLocation& loc) {
  // Replaces the former temporary fleet. It enters no star system's list, so it is neither saved
  // nor seen by Check.
  return tmpFleet = std::make_shared<Fleet>(loc);
}
FleetPtr FleetManager::GetTmpFleetAfterJumpToNewSystem(engine::Vec3 pos) {
  return tmpFleet = std::make_shared<Fleet>("tmpFleet", pos, eFleetState::hidden);
}

void FleetManager::Check() {
  std::erase_if(CurrentFleets(), [](const FleetPtr& fleet) {
    // Empty ships have to go before the question whether the fleet is alive.
    fleet->RemoveEmptyShips();
    if (fleet->IsAlive()) return false;
    if (GetFleetFromAllSystems(fleet->id) != fleet) return true;  // another one has its id by now, colour and mark
    FleetColor::Remove(fleet->id);
    fleetIds.erase(fleet->id);
    FleetMapSelection::Remove(fleet->id);
    return true;
  });
}

void FleetManager::MoveFleets(float deltaTime) {
  for (const FleetPtr& fleet : CurrentFleets()) fleet->Move(deltaTime);
}

void FleetManager::CalculateFleetsAroundPlayer() {
  fleetsAround.clear();
  const FleetPtr player = GetPlayerFleet();
  if (!player) return;
  fleetsAround.push_back(player);
  const std::string place = player->GetSpaceLocationID(false);
  // Fleets outside any place have an empty id here too; without this test they would all count as
  // being together with the player.
  if (!place.empty())
    for (const FleetPtr& fleet : CurrentFleets())
      if (fleet != player && fleet->GetSpaceLocationID(false) == place) fleetsAround.push_back(fleet);

  const engine::Vec3 position = player->GetPosition();
  for (const FleetPtr& fleet : CurrentFleets()) {
    // Those found by place are in already; a second entry would put a fleet into the scene twice.
    if (std::ranges::find(fleetsAround, fleet) != fleetsAround.end()) continue;
    // A fleet that is heading for the player's joins from the merge distance on, others only when
    // they are practically at the same point.
    const float reach = fleet->destFleetID == player->id ? Fleet::mergeFleetDistance : 1;
    if (fleet->DistanceTo(position) < reach) fleetsAround.push_back(fleet);
  }
}

void FleetManager::UpdateFleetsAfterBattle() {
  // The ships take over the result of their squadrons first, so that Check judges the fleets by
  // their losses.
  for (const FleetPtr& fleet : CurrentFleets()) fleet->UpdateShipsFromSquadrons();
  Check();
}

std::string FleetManager::GetSaveString() {
  const std::vector<StarSystemPtr>& systems = SpaceMap::GetStarSystemsList();
  // The layout is the number of systems, then for each its id, its number of fleets and one field
  // per fleet. LoadFromString counts fields, so a fleet's own text must not contain '|'.
  std::string text = fmt::format("{}|", systems.size());
  for (const StarSystemPtr& ss : systems) {
    text += fmt::format("{}|{}|", ss->id, ss->fleets.size());
    for (const FleetPtr& fleet : ss->fleets) text += fleet->GetSaveString() + "|";
  }
  return text;
}

void FleetManager::LoadFromString(std::string_view str) {
  const SaveFields fields(str, '|');
  // Index of the next system's id. In "2|S0|1|F|S1|0|" it starts at 1, moves to 3 for the fleet F,
  // and to 4 for S1.
  int next = 1;
  for (int systems = fields.Size(0); systems > 0; --systems) {
    const StarSystemPtr ss = SpaceMap::GetStarSystem(fields.View(next));
    const int count = fields.Size(next + 1);
    next += 2;
    if (ss) {
      ss->fleets.clear();
      for (int i = 0; i < count; ++i) {
        const FleetPtr fleet = std::make_shared<Fleet>();
        fleet->LoadFromString(fields.View(next + i));
        // One that was removed stands there until the player comes, but never for a living one with its id.
        const FleetPtr known = GetFleetFromAllSystems(fleet->id);
        if (fleet->IsAlive() || !known || !known->IsAlive()) {
          Add(*ss, fleet);
        } else {
          ss->fleets.push_back(fleet);
        }
      }
    }
    // Also done for a system that the galaxy does not have, so that its fleets are skipped and the
    // next system is read from the right field.
    next += count;
  }
}

}  // namespace game
