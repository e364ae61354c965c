#include "economy/hangar/RepairAll.h"

#include "mission/dialogue/Dialogue.h"
#include "state/player/Player.h"
#include "state/player/PlayerShip.h"

namespace game {

int RepairAll::GetRepairCost() {
  int cost = 0;
  for (const PlayerShipPtr& ship : Player::GetShipsInCurrentBase()) cost += ship->GetRepairCost();
  return cost;
}

void RepairAll::RepairAllForFree() {
  bool wasDamaged = false;
  for (const PlayerShipPtr& ship : Player::GetShipsInCurrentBase()) wasDamaged |= ship->FinishRepair();
  if (wasDamaged) Dialogue::Show("tD_G_Ship_Repaired");
}

}  // namespace game
