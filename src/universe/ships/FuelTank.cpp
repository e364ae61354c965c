/*
 * Works out flying time and fuel use from the fuel missing, in ten-minute steps.
 */
#include "universe/ships/FuelTank.h"

#include "state/player/Skills.h"

namespace game {

BEHAVIOUR_TABLE(FuelTank) {
  table.Fields<&FuelTank::maxCapacity, &FuelTank::burn10min>();
}

int FuelTank::GetMaxTrustTime(int missing) const {
  return std::max(0, maxCapacity - missing) / std::max(1, burn10min);
}

int FuelTank::GetMissingFuelAfterTrust(int time10min, int missing) const {
  // Whole-number division can give 0, as in 2 * 40 / 100, yet a flight costs at least 1.
  const int burnt = std::max(1, time10min * burn10min * (100 - Skills::GetValue(eSkill::fuelConsumption)) / 100);
  return std::min(maxCapacity, missing + burnt);
}

}  // namespace game
