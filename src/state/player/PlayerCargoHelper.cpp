/*
 * Works on the cargo text stored with each ship, opened as a Shop for as long as it is needed.
 * Counting leaves wares alone, while removal writes the text back and also updates the hold of a
 * ship that is in flight.
 */
#include "state/player/PlayerCargoHelper.h"

#include "combat/hulls/CargoHold.h"
#include "economy/trade/Shop.h"
#include "flight/pilot/PlayerSquadron.h"
#include "state/player/Player.h"
#include "state/player/PlayerShip.h"

namespace game {
namespace {

// The ship's cargo; none for a ship without a hold.
std::optional<Shop> CargoOf(PlayerShip& ship) {
  // An empty text may just not have been filled in yet, so it is repaired once before the ship
  // counts as having no hold.
  if (ship.cargoSaveString.empty()) ship.FixCargoSaveString();
  if (ship.cargoSaveString.empty()) return std::nullopt;
  return Shop(ship.cargoSaveString, true);
}

}  // namespace

std::vector<PlayerShipPtr> PlayerCargoHelper::GetActiveShipsList() {
  if (Player::IsInBase()) return Player::GetShipsInCurrentBase();
  std::vector<PlayerShipPtr> ships = Player::GetAllShips();  // GetFlyingShips would give one to whoever has none yet
  std::erase_if(ships, [](const PlayerShipPtr& ship) { return !ship->CanFly(); });
  return ships;
}

int PlayerCargoHelper::GetWareCountInShips(const std::vector<PlayerShipPtr>& ships, eWare w) {
  int count = 0;
  for (const PlayerShipPtr& ship : ships)
    if (const std::optional<Shop> cargo = CargoOf(*ship)) count += cargo->GetNum(w);
  return count;
}

// Takes from the ships in list order: for 10 wares with 4 in the first ship and 9 in the second,
// it takes 4 and then 6. A shortage is not reported, so callers count first if it matters.
void PlayerCargoHelper::RemoveWareInShips(const std::vector<PlayerShipPtr>& ships, eWare w, int amount) {
  for (const PlayerShipPtr& ship : ships) {
    if (amount < 1) return;
    std::optional<Shop> cargo = CargoOf(*ship);
    const int taken = cargo ? std::min(amount, cargo->GetNum(w)) : 0;
    if (taken < 1) continue;
    cargo->Add(w, -taken);
    ship->cargoSaveString = cargo->GetSaveString();
    const PlaneBody* const flying = PlayerSquadron::GetBodyOf(*ship);
    // The flying body has a hold of its own, which must lose the same amount to agree with the
    // stored text.
    if (CargoHold* const hold = flying ? flying->Object().Get<CargoHold>() : nullptr) hold->Add(w, -taken);
    amount -= taken;
  }
}

}  // namespace game
