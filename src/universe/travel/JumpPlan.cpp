/*
 * Works out how long a jump burns and flies, and what that means for the tanks. The constructor
 * fixes both times and the other methods build on them; BurnFuel alone changes the ships. Ships
 * that cannot fly or have no tank are passed over.
 */
#include "universe/travel/JumpPlan.h"

#include "base/Math.h"
#include "scene/SceneObject.h"
#include "state/player/Player.h"
#include "state/player/PlayerShip.h"
#include "universe/ships/FuelTank.h"
#include "universe/travel/Pirates.h"

namespace game {
namespace {

constexpr int kThrustWithoutShips = 20000;
constexpr int kPiratesFrom = 15;  // hours

// The tanks of all ships that fly, each with its record.
template <class Use>
void ForEachTank(Use use) {
  for (const PlayerShipPtr& ship : Player::planes) {
    const engine::SceneObject* model = ship->CanFly() ? ship->GetPrefab() : nullptr;
    if (const FuelTank* tank = model ? model->Get<FuelTank>() : nullptr) use(*tank, *ship);
  }
}

}  // namespace

JumpPlan::JumpPlan(float distance, float wantedThrust) : thrust(std::clamp(wantedThrust, 0.0f, 1.0f)) {
  const float hours = std::max(1.0f, std::sqrt(distance / 200));  // with thrust all the way
  // A distance of 20000 takes 10 hours at full thrust, with 60 steps of burning. At thrust 0.5 it
  // is 30 steps and 6 * 100 / 30 = 20 hours. At thrust 0 one step remains, which also keeps the
  // division below from zero.
  thrustTime = std::max(1, int(hours * std::max(1 / (6 * hours), thrust) * 6));
  flightTime = int(engine::RoundHalfEven(6 * hours * hours / float(thrustTime)));
  // Rounding can make the flight shorter than the burn: a distance of 392 gives 8 steps but 1
  // hour, so 6 steps remain.
  thrustTime = std::min(thrustTime, 6 * flightTime);
}

int JumpPlan::GetMaxThrustTime() {
  int longest = kThrustWithoutShips;
  ForEachTank([&longest](const FuelTank& tank, const PlayerShip& ship) {
    longest = std::min(longest, tank.GetMaxTrustTime(ship.missingFuel));
  });
  return std::max(1, longest);
}

JumpPlan::Fuel JumpPlan::GetFuel() const {
  Fuel all, dry;
  ForEachTank([&](const FuelTank& tank, const PlayerShip& ship) {
    const int left = std::max(0, tank.maxCapacity - ship.missingFuel);
    const bool runsDry = thrustTime > std::max(1, tank.GetMaxTrustTime(ship.missingFuel));
    const int needed = runsDry ? thrustTime * tank.burn10min : tank.GetMissingFuelAfterTrust(thrustTime, 0);
    all = {all.needed + needed, all.left + left};
    // If one ship needs 30 and has 20, and another needs 10 and has 50, the sums of 40 and 70 look
    // sufficient; the 30 and 20 are returned instead. With several dry tanks the last one counts.
    if (runsDry) dry = {needed, left};
  });
  return dry.needed > 0 && all.needed <= all.left ? dry : all;
}

void JumpPlan::BurnFuel() const {
  ForEachTank([this](const FuelTank& tank, PlayerShip& ship) {
    ship.missingFuel = tank.GetMissingFuelAfterTrust(thrustTime, ship.missingFuel);
  });
}

int JumpPlan::GetPirateRisk() const {
  // A flight right after an interception is let through by TryToIntercept, so it carries no risk.
  if (flightTime < kPiratesFrom || !Player::IsCargoShipInFlyingShips() || Pirates::WasIntercepted()) return 0;
  return Pirates::GetInterceptChance(thrust);
}

}  // namespace game
