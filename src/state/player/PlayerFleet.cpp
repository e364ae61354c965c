/*
 * Manages the player's roster in Player::planes: adding, removing, sorting, repairing, docking and
 * jumping. The chosen ship is kept as an index, so code that moves ships first fetches the ship
 * with ChosenShip and afterwards restores the index with SetDefaultPlane. A place is a fleet ID,
 * held once for the player and once for each ship, and comparing the two tells which ships are
 * here. GetFlyingShips and JumpTo may change the roster or a ship's state so that the player has
 * something to fly.
 */
#include "state/player/PlayerFleet.h"

#include "base/Log.h"
#include "base/Text.h"
#include "combat/hulls/CargoHold.h"
#include "scene/SceneObject.h"
#include "state/player/FlownShip.h"
#include "state/player/Player.h"
#include "state/player/PlayerShip.h"
#include "universe/docking/IsDocked.h"
#include "universe/fleets/Fleet.h"
#include "universe/fleets/FleetManager.h"
#include "universe/ships/ShipsManager.h"

namespace game {
namespace {

template <class Condition>
std::vector<PlayerShipPtr> ShipsWhere(Condition condition) {
  std::vector<PlayerShipPtr> found;
  std::ranges::copy_if(Player::planes, std::back_inserter(found), condition);
  return found;
}

template <class Condition>
PlayerShipPtr FirstWhere(Condition condition) {
  const auto found = std::ranges::find_if(Player::planes, condition);
  return found == Player::planes.end() ? nullptr : *found;
}

// Puts what has a smaller key first, by exchanging places; says which.
template <class Key, class Told>
void Sort(std::vector<PlayerShipPtr>& ships, Key key, Told exchanged) {
  // Keys 3, 1, 2 become 1, 3, 2 and then 1, 2, 3. Ships with equal keys are not exchanged with
  // each other. The callback runs after the exchange, so it sees the new order.
  for (size_t i = 0; i < ships.size(); ++i) {
    for (size_t j = i + 1; j < ships.size(); ++j) {
      if (key(*ships[j]) >= key(*ships[i])) continue;
      std::swap(ships[i], ships[j]);
      exchanged(i, j);
    }
  }
}

bool IsHere(const PlayerShipPtr& ship) {
  // In flight the player's ID is empty, so ships without a dock count as here.
  return ship->dockFleetID == Player::dockFleetID;
}

// The ship last chosen to fly, also after others have changed places; none when there was no choice.
PlayerShipPtr ChosenShip() {
  // The index may be -1 or lie beyond a roster that has shrunk, so both ends are checked.
  const int chosen = Player::defaultPlane;
  return chosen >= 0 && chosen < Player::GetPlanesCount() ? Player::planes[size_t(chosen)] : nullptr;
}

}  // namespace

PlayerShipPtr PlayerFleet::CreatePlayerPlane(eShip shipID, const std::string& fleetID) {
  auto ship = std::make_shared<PlayerShip>();
  ship->shipID = shipID;
  ship->InitUpgrades();
  ship->InitHP();
  ship->dockFleetID = fleetID;
  return ship;
}

void PlayerFleet::AddPlayerPlane(PlayerShipPtr pp) {
  Player::planes.push_back(std::move(pp));
}

PlayerShipPtr PlayerFleet::AddShip(eShip shipID) {
  // In a hangar the new ship is docked there; otherwise it gets no dock.
  AddPlayerPlane(CreatePlayerPlane(shipID, IsInBase() ? Player::dockFleetID : ""));
  return Player::planes.back();
}

void PlayerFleet::AddShipToStation(eShip shipID, const std::string& fleetID) {
  PlayerShipPtr ship = CreatePlayerPlane(shipID, fleetID);
  // State 0 is what GetDockedShips looks for.
  ship->state = 0;
  AddPlayerPlane(std::move(ship));
}

void PlayerFleet::RemoveShip(const PlayerShipPtr& pp) {
  const int index = GetPlaneIndex(pp);
  if (index < 0) return;
  // Must be fetched before erasing, as later ships move down: with ship 3 chosen, removing ship 1
  // makes the index 2.
  const PlayerShipPtr chosen = ChosenShip();
  Player::planes.erase(Player::planes.begin() + index);
  SetDefaultPlane(chosen);
}

int PlayerFleet::GetPlanesCount() {
  return int(Player::planes.size());
}

PlayerShipPtr PlayerFleet::GetPlayerPlane(int i) {
  const int count = GetPlanesCount();
  // Wraps round in both directions, adding count because % keeps the minus sign. With 3 ships, -1
  // gives 2 and 4 gives 1.
  return count ? Player::planes[size_t((i % count + count) % count)] : nullptr;
}

// Gives -1 for null and for a ship that is not in the roster, which callers use as "not found".
int PlayerFleet::GetPlaneIndex(const PlayerShipPtr& pp) {
  const auto found = std::ranges::find(Player::planes, pp);
  return !pp || found == Player::planes.end() ? -1 : int(found - Player::planes.begin());
}

PlayerShipPtr PlayerFleet::GetPlayerPlane(const engine::SceneObject* prefab) {
  return FirstWhere([prefab](const PlayerShipPtr& ship) { return ship->GetPrefab() == prefab; });
}
PlayerShipPtr PlayerFleet::GetPlayerPlane(const std::string& prefabID) {
  return FirstWhere([&prefabID](const PlayerShipPtr& ship) { return ship->GetPrefabID() == prefabID; });
}

std::vector<PlayerShipPtr> PlayerFleet::GetAllShips() {
  return Player::planes;
}

void PlayerFleet::SortShips() {
  const PlayerShipPtr chosen = ChosenShip();
  Sort(
      Player::planes, [](const PlayerShip& ship) { return ship.shipID; },
      [](size_t i, size_t j) {
        // The ships have already changed places, so the one now at j is logged first: it is the
        // one that stood at i.
        engine::Log::Info(fmt::format("swap {}  {} {} {}", i, j, engine::NameOf(Player::planes[j]->shipID),
                                      engine::NameOf(Player::planes[i]->shipID)));
      });
  SetDefaultPlane(chosen);
}

bool PlayerFleet::FixAll() {
  bool wasDamaged = false;
  // The |= does not stop at the first damaged ship, so FinishRepair runs for the whole roster.
  for (const PlayerShipPtr& ship : Player::planes) wasDamaged |= ship->FinishRepair();
  return wasDamaged;
}

// Null or a ship outside the roster leaves the choice alone. A valid one is also stored on the
// device through FlownShip.
void PlayerFleet::SetDefaultPlane(const PlayerShipPtr& pp) {
  const int index = GetPlaneIndex(pp);
  if (index < 0) return;
  Player::defaultPlane = index;
  FlownShip::Keep(index);
}

int PlayerFleet::GetDefaultPlaneIndex() {
  if (Player::defaultPlane >= 0 && Player::defaultPlane < GetPlanesCount()) return Player::defaultPlane;
  // Without a valid choice, the first ship at the player's place is used. If none is there, -1
  // becomes 0, the first of the roster.
  return std::max(0, GetPlaneIndex(FirstWhere(IsHere)));
}

PlayerShipPtr PlayerFleet::GetDefaultPlane() {
  return GetPlayerPlane(GetDefaultPlaneIndex());
}

// Not a plain query: an empty roster gets an interceptor, and if no ship can fly, the first one is
// put into state 1. The result therefore has at least one ship. PlayerCargoHelper avoids it for
// that reason.
std::vector<PlayerShipPtr> PlayerFleet::GetFlyingShips() {
  if (Player::planes.empty()) AddShip(eShip::P_interceptor_A);
  std::vector<PlayerShipPtr> flying = ShipsWhere([](const PlayerShipPtr& ship) { return ship->CanFly(); });
  if (!flying.empty()) return flying;
  Player::planes[0]->state = 1;
  return {Player::planes[0]};
}

std::vector<PlayerShipPtr> PlayerFleet::GetShipsInCurrentBase() {
  return ShipsWhere(IsHere);
}
int PlayerFleet::GetShipsInCurrentBaseCount() {
  return int(std::ranges::count_if(Player::planes, IsHere));
}

std::vector<PlayerShipPtr> PlayerFleet::GetShipsNotInCurrentBase() {
  auto ships = ShipsWhere(std::not_fn(IsHere));
  SortShipsByStation(ships);
  return ships;
}

std::vector<PlayerShipPtr> PlayerFleet::GetDockedShips() {
  auto ships = ShipsWhere([](const PlayerShipPtr& ship) { return ship->state == 0; });
  SortShipsByStation(ships);
  return ships;
}

void PlayerFleet::SortShipsByStation(std::vector<PlayerShipPtr>& planes) {
  // The key is the sum of the UTF-16 units of the station's ID, so "AB" gives 65 + 66 = 131. Ships
  // of one station share a key and end up together, and those without a dock come first with 0.
  const auto sumOfLetters = [](const PlayerShip& ship) {
    int sum = 0;
    for (const char16_t letter : engine::ToUtf16(ship.dockFleetID)) sum += letter;
    return sum;
  };
  Sort(planes, sumOfLetters, [](size_t, size_t) {});
}

bool PlayerFleet::HasShipReadyToFlyInBase() {
  return std::ranges::any_of(Player::planes, [](const PlayerShipPtr& ship) { return IsHere(ship) && ship->CanFly(); });
}

bool PlayerFleet::HasOnlyOneTransporter() {
  return std::ranges::count_if(Player::planes, [](const PlayerShipPtr& ship) {
           return ShipsManager::IsPlayerTransporter(ship->shipID);
         }) == 1;
}

bool PlayerFleet::IsCargoShipInFlyingShips() {
  return std::ranges::any_of(Player::planes, [](const PlayerShipPtr& ship) {
    // A ship that cannot fly gives null here and is passed over without asking for its prefab.
    const engine::SceneObject* prefab = ship->CanFly() ? ship->GetPrefab() : nullptr;
    return prefab && prefab->Get<CargoHold>();
  });
}

std::string PlayerFleet::GetDockFleetID() {
  return Player::dockFleetID;
}

// Moves the player and the ships that can fly. The others keep the dock where they were left.
void PlayerFleet::DockToFleetID(const std::string& fID) {
  Player::dockFleetID = fID;
  for (const PlayerShipPtr& ship : Player::planes)
    if (ship->CanFly()) ship->DockToFleet(fID);
}

// Clears the player's own place; the dock IDs of the ships are not touched here.
void PlayerFleet::Undock() {
  Player::dockFleetID.clear();
}
bool PlayerFleet::IsDockedToBase() {
  return !Player::dockFleetID.empty();
}

bool PlayerFleet::IsDockedOnPlayerFleet() {
  const FleetPtr fleet = FleetManager::GetFleetByID(Player::dockFleetID);
  return fleet && fleet->IsPlayerFleet();
}

// Asks IsDocked instead of the stored ID, so it can differ from IsDockedToBase.
bool PlayerFleet::IsInBase() {
  return IsDocked::InHangar();
}

void PlayerFleet::JumpTo(const FleetPtr& fleet) {
  if (!fleet) return;
  // Dock and position change even when the roster is empty; a null fleet changes nothing.
  Player::dockFleetID.clear();
  Player::spacePosition = fleet->GetPosition();
  if (Player::planes.empty()) return;
  if (std::ranges::none_of(Player::planes, [](const PlayerShipPtr& ship) { return ship->CanFly(); })) {
    engine::Log::Error("0 ships jumped to fleet: " + fleet->id);
    // Puts the first ship into state 1 before the loop below, which moves only ships that can fly.
    Player::planes[0]->state = 1;
  }
  for (const PlayerShipPtr& ship : Player::planes)
    if (ship->CanFly()) ship->Jump();
}

}  // namespace game
