/*
 * Sums up and clears the missing fuel of the ships at the current base, and prices an amount of
 * it.
 */
#include "economy/RefuelAll.h"

#include "mission/Dialogue.h"
#include "state/Player.h"
#include "state/PlayerShip.h"

namespace game {

int RefuelAll::GetMissingFuelInAllships() {
  int missing = 0;
  for (const PlayerShipPtr& ship : Player::GetShipsInCurrentBase()) missing += ship->missingFuel;
  return missing;
}

int RefuelAll::GetFuelCost(int fuel) {
  if (fuel < 1) return 0;
  // Whole-number division: 100 units cost 8 + 2 = 10 at the player's fleet and 14 + 5 = 19
  // elsewhere.
  return Player::IsDockedOnPlayerFleet() ? fuel / 12 + 2 : fuel / 7 + 5;
}

void RefuelAll::RefuelAllForFree() {
  // Read before the loop clears it; without missing fuel no message is shown.
  const bool wasMissing = GetMissingFuelInAllships() > 0;
  for (const PlayerShipPtr& ship : Player::GetShipsInCurrentBase()) ship->missingFuel = 0;
  if (wasMissing) Dialogue::Show("tD_G_Ship_Refueled");
}

}  // namespace game
