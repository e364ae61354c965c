/*
 * Grows a nation's space station out of modules of a single style. The constructor settles the
 * style, Build lays the first two modules and opens a shop or offers the station for sale, and
 * Upgrade adds one module at a time.
 */
#include "universe/expansion/SpaceExpanseUnit.h"

#include "economy/stations/StationsForSell.h"
#include "economy/trade/ShopManager.h"
#include "universe/expansion/ModuleCounts.h"
#include "universe/expansion/SectorInfo.h"
#include "universe/fleets/Fleet.h"

namespace game {
namespace {

constexpr int kStyleA = int(eShip::station_A_builder), kStyleB = int(eShip::station_B_builder);
constexpr int kMostUnitModules = 8;
constexpr int kHabitat = 8, kLandingHangar = 9;                // after the style's builder
constexpr std::array<float, 7> kWeights{1, 1, 3, 3, 2, 4, 2};  // the heavier, the rarer: farm to shipyard

}  // namespace

SpaceExpanseUnit::SpaceExpanseUnit(SectorInfo& sector, FleetPtr station)
    : ExpanseUnit(sector, std::move(station), ExpanseModule::UnitType::Station) {
  // A station found again in the star system keeps the style of its first module; a new one has no
  // ships yet and draws its style.
  const int first = fleet->ships.empty() ? 0 : int(fleet->ships[0].shipID);
  if (first >= 11 && first <= 39) {
    partsOffset = first < kStyleB ? kStyleA : kStyleB;
  } else {
    partsOffset = GetRandom().Int(0, 2) == 0 ? kStyleA : kStyleB;
  }
}

void SpaceExpanseUnit::Build() {
  ++sector.totalStations;
  ++sector.selfStations;
  fleet->AddShips(eShip(partsOffset + kHabitat), 1, -1);
  fleet->AddShips(eShip(partsOffset + kLandingHangar), 1, -1);
  // The counter already includes this station, so the first own one gets a ship shop and the
  // second is put up for sale.
  if (sector.selfStations % 2 == 0) {
    StationsForSell::Add(fleet->id, StationsForSell::CalculatePrice(fleet));
    return;
  }
  const ShipShopPtr shop = ShopManager::AddShipShop(fleet->id);
  shop->AddAllNonPremiumShips();
  shop->AddAllPremiumShips();
}

bool SpaceExpanseUnit::Upgrade() {
  if (fleet->GetSize() > kMostUnitModules) return false;
  ModuleCounts counts = ModuleCounts::OfStations(*sector.ss);
  counts.Weigh(kWeights);
  // The 1 skips the builder: index 0 of the weights is the module right after it, index 6 the one
  // just before the habitat.
  fleet->AddShips(eShip(partsOffset + 1 + counts.Rarest()), 1, -1);
  return true;
}

}  // namespace game
