/*
 * Turns the stored lists of ships into a Fleet and puts it on the map. Executing first checks the
 * place, then AddToMap calls CreateFleet, which fills the fleet through AddShips. AddShips is
 * static because A_FleetAddShip uses it on fleets that exist already. Save and Load must name the
 * same fields in the same order.
 */
#include "logic/actions/fleets/A_CreateFleet.h"

#include "base/Log.h"
#include "logic/campaigns/StandardCampaignLocalization.h"
#include "logic/files/LogicFields.h"
#include "universe/ships/ShipsManager.h"

namespace game {

LOGIC_KIND(A_CreateFleet)

void A_CreateFleet::AddShips(Fleet& fleet, const std::vector<eShip>& ships, const std::vector<int>& count,
                             const std::vector<int>& models) {
  constexpr int kMostCapitalShips = 60;  // more than a fleet holds
  // Stops at the shorter of the two lists, so a ship without a count is left out. A missing model
  // is no obstacle and counts as 0.
  for (size_t i = 0; i < std::min(ships.size(), count.size()); ++i) {
    if (!engine::EnumByNumber<eShip>(int(ships[i]))) continue;
    const int model = i < models.size() ? models[i] : 0;
    // A save holds no count for capital ships: each is an entry of its own.
    const int entries = ShipsManager::UseModel(ships[i]) ? std::clamp(count[i], 1, kMostCapitalShips) : 1;
    // With UseModel, a count of 3 becomes three entries of 1 and a count of 100 is cut to 60.
    // Without it, a count of 3 stays one entry of 3.
    for (int entry = 0; entry < entries; ++entry) fleet.AddShips(ships[i], entries > 1 ? 1 : count[i], model);
  }
}

FleetPtr A_CreateFleet::CreateFleet() const {
  if (createAtLocation.empty()) return nullptr;
  auto fleet = std::make_shared<Fleet>(fleetID, createAtLocation, state, !createAtFleet);
  fleet->SetExtraData(cashOnDestroy, scoreOnDestroy, StandardCampaignLocalization::KeyOr(fleetID, fleetName));
  fleet->SetNation(nation);
  AddShips(*fleet, ships, count, models);
  return fleet;
}

void A_CreateFleet::LogicAction_Execute() {
  // With createAtFleet, createAtLocation holds a fleet's id, so the search for a place is skipped:
  // it would look for that id among the system's locations.
  if (createAtFleet || HasPlace("", "")) AddToMap();
}

void A_CreateFleet::LogicAction_CheckData() const {
  CheckTexts("");
  if (ships.empty() || count.empty()) engine::Log::Error("brak statków w A_CreateFleet: ");
  if (count.size() != ships.size() || models.size() != ships.size())
    engine::Log::Error("rozna ilosc statkow (lub modeli) i ilosci statkow w A_CreateFleet: ");
  CheckShips(ships, fmt::format("zly ship ID w A_CreateFleet: {} {}", fleetID, fleetName));
}

// A separator within the name would shift the fields behind it, so the name is written without
// any.
std::string A_CreateFleet::Save() const {
  return JoinFields(';', nation, state, createAtFleet, createAtLocation, ships, count, fleetID,
                    WithoutSeparators(fleetName), models);
}

void A_CreateFleet::Load(std::string_view save) {
  // Read into an empty list, so that models from an earlier load cannot survive. The resize then
  // fills up with 0 or cuts off until there is one model for each count.
  std::vector<int> savedModels;
  ReadFields(save, ';', nation, state, createAtFleet, createAtLocation, ships, count, fleetID, fleetName, savedModels);
  models = std::move(savedModels);
  models.resize(count.size());
  SpaceLogicUnit::Load(save);
}

}  // namespace game
