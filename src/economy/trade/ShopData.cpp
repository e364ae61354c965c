/*
 * Ties a stock to the ship that carries it, if there is one, and remembers the cargo text last
 * seen there.
 */
#include "economy/trade/ShopData.h"

#include "state/player/Player.h"
#include "state/player/PlayerShip.h"

namespace game {

ShopData::ShopData(ShopPtr shop, PlayerShipPtr ship, std::string shipName, int capacity)
    : shop(std::move(shop)), ship(std::move(ship)), shipName(std::move(shipName)), capacity(capacity) {
  if (this->ship) record = this->ship->cargoSaveString;
}

bool ShopData::IsPlayerBase() {
  return Player::IsDockedOnPlayerFleet();
}

void ShopData::Add(eWare w, int amount) {
  shop->Add(w, amount);
  // Both texts change together, or the player's own trade would look like an outside change.
  if (ship) record = ship->cargoSaveString = shop->GetSaveString();
}

bool ShopData::IsOutdated() const {
  return ship && ship->cargoSaveString != record;
}

}  // namespace game
