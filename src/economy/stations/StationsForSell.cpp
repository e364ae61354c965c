/*
 * Keeps one static list of offers, each a fleet id with its price, and turns it into save text and
 * back. Add looks an id up first, so a second offer for the same station only changes the price.
 */
#include "economy/stations/StationsForSell.h"

#include "economy/stations/FactoryManager.h"
#include "state/saves/SaveFields.h"
#include "universe/fleets/Fleet.h"
#include "universe/fleets/FleetManager.h"

namespace game {
namespace {

constexpr int kStation = 20000, kMine = 3500, kRefinery = 5000, kOther = 2500;
constexpr int kNotOnOffer = 200;

}  // namespace

// Two mines, one refinery and one other module cost 20000 + 7000 + 5000 + 2500 = 34500. The max
// keeps the last term from going below zero.
int StationsForSell::CalculatePrice(const FleetPtr& station) {
  const int mines = FactoryManager::CountMiningUnits(station), refineries = FactoryManager::CountRefiningUnits(station);
  const int modules = station ? int(station->GetShipsList().size()) : 0;
  return kStation + kMine * mines + kRefinery * refineries + kOther * std::max(0, modules - mines - refineries);
}

void StationsForSell::Add(const std::string& fleetID, int price) {
  const auto found = std::ranges::find(list, fleetID, &FleetPricePair::fleetID);
  if (found == list.end()) {
    list.push_back({fleetID, price});
  } else {
    found->price = price;
  }
}

void StationsForSell::Remove(const std::string& fleetID) {
  std::erase_if(list, [&fleetID](const FleetPricePair& offer) { return offer.fleetID == fleetID; });
}

// A listed station that no star system holds still counts as on offer; one found in the player's
// hands does not.
bool StationsForSell::Contains(const std::string& fleetID) {
  if (std::ranges::find(list, fleetID, &FleetPricePair::fleetID) == list.end()) return false;
  const FleetPtr station = FleetManager::GetFleetFromAllSystems(fleetID);
  return !station || !station->IsPlayerFleet();
}

int StationsForSell::GetPrice(const std::string& fleetID) {
  const auto found = std::ranges::find(list, fleetID, &FleetPricePair::fleetID);
  return found == list.end() ? kNotOnOffer : found->price;
}

std::string StationsForSell::GetSaveString() {
  std::string saved;
  for (const FleetPricePair& offer : list) saved += fmt::format("{}@{}|", offer.fleetID, offer.price);
  return saved;
}

void StationsForSell::LoadFromString(std::string_view s) {
  Init();
  const SaveFields offers(s, '|');
  // Each offer is saved with a closing '|', so the last field is the empty rest and is left out.
  for (int i = 0; i < offers.Count() - 1; ++i) {
    const SaveFields offer(offers.View(i), '@');
    list.push_back({offer.Text(0), offer.Int(1)});
  }
}

}  // namespace game
