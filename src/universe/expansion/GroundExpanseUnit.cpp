/*
 * Founds a ground colony with a habitat and a landing hangar, then adds one module per upgrade,
 * choosing the kind that is rarest in the whole star system.
 */
#include "universe/expansion/GroundExpanseUnit.h"

#include "economy/stations/FactoryManager.h"
#include "universe/expansion/ModuleCounts.h"
#include "universe/expansion/SectorInfo.h"
#include "universe/fleets/Fleet.h"

namespace game {
namespace {

constexpr int kMostMines = 4, kMostModules = 7;
// A low weight makes a kind look rarer: three oxygen mines count 0.99, still less than one of the
// last kind.
constexpr std::array<float, 5> kMineWeights{0.33f, 0.33f, 0.5f, 0.5f, 1.0f};  // oxygen and water are needed most

}  // namespace

void GroundExpanseUnit::Build() {
  ++sector.totalMines;
  ++sector.selfMines;
  fleet->AddShips(eShip::station_G_habitat, 1, -1);
  fleet->AddShips(eShip::station_G_landing_hangar, 1, -1);
}

bool GroundExpanseUnit::Upgrade() {
  if (FactoryManager::CountMiningUnits(fleet) < kMostMines) {
    ModuleCounts counts = ModuleCounts::OfMines(*sector.ss);
    counts.Weigh(kMineWeights);
    // The index is added to the oxygen mine, so the mines in eShip must follow the order of the
    // counts.
    fleet->AddShips(eShip(int(eShip::station_G_mine_oxygen) + counts.Rarest()), 1, -1);
    return true;
  }
  // A fleet of 7 still gets a module; from 8 on nothing is added.
  if (fleet->GetSize() > kMostModules) return false;
  const int refinery = int(eFactory::farm) + ModuleCounts::OfRefineries(*sector.ss).Rarest();
  fleet->AddShips(FactoryManager::GetShipFromFactory(eFactory(refinery)), 1, -1);
  return true;
}

}  // namespace game
