/*
 * Shows one of two buttons, by whether the shop at the player's dock has ships; the choice is made
 * anew at each enabling.
 */
#include "economy/ShipShopButton.h"

#include "economy/ShopManager.h"
#include "state/Player.h"

namespace game {

BEHAVIOUR_TABLE(ShipShopButton) {
  table.Fields<&ShipShopButton::button, &ShipShopButton::buttonDisabled>();
}

void ShipShopButton::OnEnable() {
  if (!button || !buttonDisabled) return;
  const ShipShopPtr shop = ShopManager::GetShipShop(Player::GetDockFleetID());
  // No shop counts as an empty one.
  const bool hasShips = shop && shop->GetShipsNum() > 0;
  button->SetActive(hasShips);
  buttonDisabled->SetActive(!hasShips);
}

}  // namespace game
