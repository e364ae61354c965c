#include "economy/hangar/ReloadAmmo.h"

#include "mission/dialogue/Dialogue.h"
#include "state/player/Player.h"
#include "state/player/PlayerShip.h"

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
