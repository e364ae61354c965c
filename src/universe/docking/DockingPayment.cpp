/*
 * Charges for parked ships that cannot fly: each adds a rate per 4 hours, and Pay takes the total
 * for the time passed.
 */
#include "universe/docking/DockingPayment.h"

#include "economy/trade/GoldManager.h"
#include "state/player/Player.h"
#include "state/player/PlayerShip.h"
#include "universe/fleets/Fleet.h"
#include "universe/fleets/FleetManager.h"
#include "universe/ships/FuelTank.h"

namespace game {
namespace {

constexpr int kFullPriceHours = 12;  // then each hour costs a quarter

}  // namespace

int DockingPayment::GetPricePer4Hours(const PlayerShip& pp) {
  if (pp.CanFly()) return 0;
  const FleetPtr station = FleetManager::GetFleetByID(pp.dockFleetID);
  if (!station || station->IsPlayerFleet()) return 0;
  const engine::SceneObject* prefab = pp.GetPrefab();
  const FuelTank* tank = prefab ? prefab->Get<FuelTank>() : nullptr;
  // The added 1 keeps the rate above zero for a tank that burns nothing.
  return tank ? tank->burn10min + 1 : 0;
}

// With a rate of 8 and 20 hours, 12 count in full and 8 as a quarter, which makes 14; 8 * 14 / 4
// gives 28. Fractions are dropped.
int DockingPayment::GetPrice(int time) {
  int rate = 0;
  for (const PlayerShipPtr& ship : Player::planes) rate += GetPricePer4Hours(*ship);
  const int first = std::min(time, kFullPriceHours);
  const float hours = float(first) + float(time - first) * 0.25f;
  return int(float(rate) * hours * 0.25f);
}

void DockingPayment::Pay(int time) {
  GoldManager::Pay(GetPrice(time));
}

}  // namespace game
