#include "economy/hangar/ReloadAmmo.h"

#include "economy/hangar/PlayerShipsInBase.h"
#include "mission/dialogue/Dialogue.h"
#include "state/player/Player.h"
#include "state/player/PlayerShip.h"

namespace game {
namespace {

constexpr const char* kRearmed = "tD_G_Ship_Reloaded";

void Reload() {
  for (const PlayerShipPtr& ship : Player::GetShipsInCurrentBase()) ship->ReloadAll();
  PlayerShipsInBase::RefreshPlayerPlane();
}

}  // namespace

BEHAVIOUR_TABLE(ReloadAmmo) {
  table.Operation<&ReloadAmmo::ReloadAll>("Click");
}

int ReloadAmmo::MissingAllAmmoCost() {
  int sum = 0;
  for (const PlayerShipPtr& ship : Player::GetShipsInCurrentBase()) sum += ship->GetFullReloadPrice();
  return sum;
}

void ReloadAmmo::ReloadAllForFree() {
  Reload();
  Dialogue::Show(kRearmed);
}

const char* ReloadAmmo::Serve() {
  Reload();
  return kRearmed;
}

}  // namespace game
