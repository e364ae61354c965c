/*
 * Sums missingFuel over the given ships and prices that sum; Refuel then clears it, called by
 * Serve once the price is settled and by RefuelAllForFree with no price at all.
 */
#include "economy/hangar/RefuelAll.h"

#include "economy/hangar/PlayerShipsInBase.h"
#include "mission/dialogue/Dialogue.h"
#include "state/player/Player.h"
#include "state/player/PlayerShip.h"

namespace game {

BEHAVIOUR_TABLE(RefuelAll) {
  table.Operation<&RefuelAll::RefuelNow>("Click");
}

int RefuelAll::GetMissingFuel(const std::vector<PlayerShipPtr>& ships) {
  int missing = 0;
  for (const PlayerShipPtr& ship : ships) missing += ship->missingFuel;
  return missing;
}

int RefuelAll::GetFuelCost(int fuel) {
  if (fuel < 1) return 0;
  // The division drops fractions: 84 units cost 84 / 12 + 2 = 9 on the player's fleet and 84 / 7 +
  // 5 = 17 elsewhere.
  return Player::IsDockedOnPlayerFleet() ? fuel / 12 + 2 : fuel / 7 + 5;
}

bool RefuelAll::Refuel(const std::vector<PlayerShipPtr>& ships) {
  // Read before the loop clears the amounts, or the answer would be false each time.
  const bool wasMissing = GetMissingFuel(ships) > 0;
  for (const PlayerShipPtr& ship : ships) ship->missingFuel = 0;
  PlayerShipsInBase::RefreshPlayerPlane();
  return wasMissing;
}

void RefuelAll::RefuelAllForFree() {
  if (Refuel()) Dialogue::Show(kRefueled);
}

const char* RefuelAll::Serve() {
  Refuel();
  return kRefueled;
}

}  // namespace game
