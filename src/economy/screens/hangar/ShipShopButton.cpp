/*
 * Switches between a live button and its disabled twin by the stock of the station's ship shop,
 * checked when enabled; no shop counts as no stock.
 */
#include "economy/screens/hangar/ShipShopButton.h"

#include "economy/trade/ShopManager.h"
#include "state/player/Player.h"

namespace game {

BEHAVIOUR_TABLE(ShipShopButton) {
  table.Fields<&ShipShopButton::button, &ShipShopButton::buttonDisabled>();
}

void ShipShopButton::OnEnable() {
  if (!button || !buttonDisabled) return;
  const ShipShopPtr shop = ShopManager::GetShipShop(Player::GetDockFleetID());
  const bool hasShips = shop && shop->GetShipsNum() > 0;
  button->SetActive(hasShips);
  buttonDisabled->SetActive(!hasShips);
}

}  // namespace game
