/*
 * Adds up the reload prices of the player's ships in the current base, or reloads them all without
 * charge.
 */
#include "economy/ReloadAmmo.h"

#include "mission/Dialogue.h"
#include "state/Player.h"
#include "state/PlayerShip.h"

namespace game {

int ReloadAmmo::MissingAllAmmoCost() {
  int cost = 0;
  for (const PlayerShipPtr& ship : Player::GetShipsInCurrentBase()) cost += ship->GetFullReloadPrice();
  return cost;
}

void ReloadAmmo::ReloadAllForFree() {
  for (const PlayerShipPtr& ship : Player::GetShipsInCurrentBase()) ship->ReloadAll();
  Dialogue::Show("tD_G_Ship_Reloaded");
}

}  // namespace game
