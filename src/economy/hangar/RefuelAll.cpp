#include "economy/hangar/RefuelAll.h"

#include "economy/hangar/PlayerShipsInBase.h"
#include "mission/dialogue/Dialogue.h"
#include "state/player/Player.h"
#include "state/player/PlayerShip.h"

namespace game {
namespace {

constexpr const char* kRefueled = "tD_G_Ship_Refueled";

void Refuel() {
  for (const PlayerShipPtr& ship : Player::GetShipsInCurrentBase()) ship->missingFuel = 0;
  PlayerShipsInBase::RefreshPlayerPlane();
}

}  // namespace

BEHAVIOUR_TABLE(RefuelAll) {
  table.Operation<&RefuelAll::RefuelNow>("Click");
}

int RefuelAll::GetMissingFuelInAllships() {
  int missing = 0;
  for (const PlayerShipPtr& ship : Player::GetShipsInCurrentBase()) missing += ship->missingFuel;
  return missing;
}

int RefuelAll::GetFuelCost(int fuel) {
  if (fuel < 1) return 0;
  return Player::IsDockedOnPlayerFleet() ? fuel / 12 + 2 : fuel / 7 + 5;
}

void RefuelAll::RefuelAllForFree() {
  const bool wasMissing = GetMissingFuelInAllships() > 0;
  Refuel();
  if (wasMissing) Dialogue::Show(kRefueled);
}

const char* RefuelAll::Serve() {
  Refuel();
  return kRefueled;
}

}  // namespace game
