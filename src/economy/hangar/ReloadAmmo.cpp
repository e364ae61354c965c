#include "economy/hangar/ReloadAmmo.h"

#include "economy/hangar/PlayerShipsInBase.h"
#include "mission/dialogue/Dialogue.h"
#include "state/player/Player.h"
#include "state/player/PlayerShip.h"

namespace game {

BEHAVIOUR_TABLE(ReloadAmmo) {
  table.Operation<&ReloadAmmo::ReloadAll>("Click");
}

int ReloadAmmo::MissingAllAmmoCost() {
  int sum = 0;
  for (const PlayerShipPtr& ship : Player::GetShipsInCurrentBase()) sum += ship->GetFullReloadPrice();
  return sum;
}

void ReloadAmmo::ReloadAllForFree() {
  for (const PlayerShipPtr& ship : Player::GetShipsInCurrentBase()) ship->ReloadAll();
  PlayerShipsInBase::RefreshPlayerPlane();
  Dialogue::Show("tD_G_Ship_Reloaded");
}

}  // namespace game
