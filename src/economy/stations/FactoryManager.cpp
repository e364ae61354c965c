/*
 * Turns the wares in the shops of the player's stations into others as game time passes. One table
 * says what each kind of module takes, makes and costs, and nearly everything here reads it
 * through ChainOf. ProcessAll works out how many whole intervals have passed and has Process run
 * one cycle for one module at a time. FillDemandArray adds up the same table for display or
 * planning and changes no stock. The time of the last processing is the only state, and the only
 * thing saved.
 */
#include "economy/stations/FactoryManager.h"

#include "core/services/Trl.h"
#include "economy/trade/GoldManager.h"
#include "economy/trade/ShopManager.h"
#include "state/player/Player.h"
#include "state/saves/SaveFields.h"
#include "universe/fleets/Fleet.h"
#include "universe/fleets/FleetManager.h"

namespace game {
namespace {

// A ware given as both inputs means two units of it: a farm turns two water into one nutrients.
struct Chain {
  eWare input1, input2, output;  // num: none; as an output it stands for credits
  int amount;                    // for each cycle
  int buildPrice;                // in ship parts
};

// The rows stand in the order of eFactory, because ChainOf uses the enumerator as the index.
constexpr Chain kChains[] = {
    {eWare::num, eWare::num, eWare::oxygen, 5, 30},                          // mine_oxygen
    {eWare::num, eWare::num, eWare::water, 4, 32},                           // mine_water
    {eWare::num, eWare::num, eWare::metal_ores, 3, 35},                      // mine_metal
    {eWare::num, eWare::num, eWare::minerals, 2, 37},                        // mine_minerals
    {eWare::num, eWare::num, eWare::uranium, 1, 39},                         // mine_uranium
    {eWare::water, eWare::water, eWare::nutrients, 1, 10},                   // farm
    {eWare::metal_ores, eWare::oxygen, eWare::metal_parts, 1, 12},           // forge
    {eWare::minerals, eWare::water, eWare::chemicals, 1, 14},                // chemical_refinery
    {eWare::uranium, eWare::num, eWare::nuclear_fuel, 4, 16},                // fuel_refinery
    {eWare::chemicals, eWare::num, eWare::synthetic_fibers, 1, 20},          // clothes_factory
    {eWare::chemicals, eWare::nutrients, eWare::medicines, 1, 22},           // lab
    {eWare::chemicals, eWare::metal_parts, eWare::electronic_parts, 1, 25},  // electronic
    {eWare::electronic_parts, eWare::metal_parts, eWare::hardware, 1, 27},   // toolshop
    {eWare::electronic_parts, eWare::chemicals, eWare::weapons, 1, 29},      // military
    {eWare::hardware, eWare::metal_parts, eWare::ship_parts, 1, 30},         // shipyard
    {eWare::oxygen, eWare::nutrients, eWare::num, 50, 5},                    // habitat
    {eWare::nuclear_fuel, eWare::num, eWare::num, 0, 3},                     // landing_hangar
};
// Catches a row that was forgotten, but not two that were swapped.
static_assert(std::size(kChains) == size_t(eFactory::num));
constexpr int kFullStock = 99;       // where more is left, nothing is made
constexpr int kMostCycles = 10'000;  // no journey takes that long, only a clock that somebody changed in the save

// The factories of the modules that follow each other in both styles of space stations.
constexpr eFactory kSpaceModules[] = {eFactory::farm,       eFactory::clothes_factory, eFactory::lab,
                                      eFactory::electronic, eFactory::toolshop,        eFactory::military,
                                      eFactory::shipyard,   eFactory::habitat,         eFactory::landing_hangar};
// The position plus 101 is the ship's id, in both directions of the conversion, so the order may
// not change.
constexpr eFactory kGroundModules[] = {eFactory::farm,       eFactory::mine_oxygen,       eFactory::mine_water,
                                       eFactory::mine_metal, eFactory::mine_minerals,     eFactory::mine_uranium,
                                       eFactory::forge,      eFactory::chemical_refinery, eFactory::fuel_refinery,
                                       eFactory::habitat,    eFactory::landing_hangar};

// Gives null for eFactory::num, which is what ships that are no factory yield, so callers check
// the result.
const Chain* ChainOf(eFactory f) {
  return size_t(f) < std::size(kChains) ? &kChains[size_t(f)] : nullptr;
}

template <class Condition>
int CountFactories(const FleetPtr& fleet, Condition condition) {
  if (!fleet) return 0;
  return int(std::ranges::count_if(fleet->GetShipsList(), [&](const Fleet::sShip& ship) {
    return condition(FactoryManager::GetFactoryFromShip(ship.shipID));
  }));
}

}  // namespace

// The last digit picks the space module, whatever the style: 24 and 34 both give index 3,
// electronic. Ids such as 30 belong to neither range and give num.
eFactory FactoryManager::GetFactoryFromShip(eShip sID) {
  const auto id = int(sID);
  if ((id >= 21 && id <= 29) || (id >= 31 && id <= 39)) return kSpaceModules[id % 10 - 1];
  if (id >= 101 && id <= 111) return kGroundModules[id - 101];
  return sID == eShip::carrier ? eFactory::landing_hangar : eFactory::num;
}

// Searches the ground modules only, so forge gives 107, while lab or shipyard, which exist just in
// space, give eShip::num.
eShip FactoryManager::GetShipFromFactory(eFactory f) {
  const auto found = std::ranges::find(kGroundModules, f);
  return found == std::end(kGroundModules) ? eShip::num : eShip(101 + (found - kGroundModules));
}

// Any index other than 0, 1 or 2 returns the amount in the guise of a ware. The caller has to cast
// it back to a number.
eWare FactoryManager::GetFactoryMaterial(eFactory f, int i) {
  const Chain* chain = ChainOf(f);
  if (!chain) return eWare::num;
  return i == 0 ? chain->input1 : i == 1 ? chain->input2 : i == 2 ? chain->output : eWare(chain->amount);
}

// For a farm, input 0 gives 2 and input 1 gives 0, so a sum over both is right. The index must be
// 0 or 1, as 1 - i picks the other input.
int FactoryManager::GetInputAmount(eFactory f, int i) {
  const eWare ware = GetFactoryMaterial(f, i);
  if (ware == eWare::num) return 0;
  if (ware != GetFactoryMaterial(f, 1 - i)) return 1;
  return i == 0 ? 2 : 0;
}

int FactoryManager::GetModulePrice(eFactory f) {
  const Chain* chain = ChainOf(f);
  return chain ? chain->buildPrice : 0;
}

std::string FactoryManager::GetFactoryName(eFactory f) {
  return Trl::Get("tModule_" + engine::NameOf(f));
}
std::string FactoryManager::GetFactoryDescription(eFactory f) {
  return Trl::Get("tModule_" + engine::NameOf(f) + "_D");
}

int FactoryManager::CountMiningUnits(const FleetPtr& fleet) {
  return CountFactories(fleet, IsMiningUnit);
}
int FactoryManager::CountRefiningUnits(const FleetPtr& fleet) {
  return CountFactories(fleet, IsRefiningUnit);
}
bool FactoryManager::IsFactoryInFleet(eFactory f, const FleetPtr& fleet) {
  return CountFactories(fleet, [f](eFactory each) { return each == f; }) > 0;
}

void FactoryManager::ProcessAll() {
  // Subtracted in 64 bits, since a time far below zero in the save could overflow an int. After
  // Reset the last time is -12, so a cycle is already due at hour 0.
  const int64_t hours = int64_t(Player::GetTime()) - lastProcessTime;
  if (hours < processInterval) return;
  // Hours that do not fill an interval are kept for later: from 100 to 130 there are 30 hours,
  // which give 2 cycles and set the last time to 124.
  lastProcessTime = Player::GetTime() - int(hours % processInterval);
  const int cycles = int(std::min<int64_t>(hours / processInterval, kMostCycles));
  for (const FleetPtr& fleet : FleetManager::GetAllFleets()) {
    if (!fleet->IsPlayerFleet()) continue;
    // Every module has its turn in a cycle before the next cycle begins, so modules take turns at
    // scarce wares and can use what others made.
    for (int cycle = 0; cycle < cycles; ++cycle)
      for (const Fleet::sShip& ship : fleet->GetShipsList()) Process(GetFactoryFromShip(ship.shipID), fleet->id);
  }
}

void FactoryManager::Process(eFactory type, const std::string& fleetID) {
  const Chain* chain = ChainOf(type);
  if (!chain) return;
  Shop& shop = *ShopManager::AddShop(fleetID);
  // A landing hangar has the amount 0 and ends here. A stock of exactly 99 still allows a cycle,
  // 100 does not.
  if (chain->amount < 1 || shop.GetNum(chain->output) > kFullStock) return;
  for (const eWare input : {chain->input1, chain->input2})
    if (input != eWare::num && shop.GetNum(input) < 1) return;
  for (const eWare input : {chain->input1, chain->input2}) shop.Add(input, -1);
  // No output ware means credits: a habitat earns 50 in each cycle.
  if (chain->output == eWare::num) {
    GoldManager::Add(chain->amount);
  } else {
    shop.Add(chain->output, chain->amount);
  }
}

// Both arrays are cleared before the fleet is looked up, so an unknown id leaves zeros and not old
// numbers.
void FactoryManager::FillDemandArray(const std::string& fleetID, WareAmounts& production, WareAmounts& demand) {
  production.fill(0);
  demand.fill(0);
  const FleetPtr fleet = FleetManager::GetFleetByID(fleetID);
  if (!fleet) return;
  for (const Fleet::sShip& ship : fleet->GetShipsList()) {
    const Chain* chain = ChainOf(GetFactoryFromShip(ship.shipID));
    if (!chain) continue;
    for (const eWare input : {chain->input1, chain->input2})
      if (input != eWare::num) ++demand[size_t(input)];
    if (chain->output != eWare::num) production[size_t(chain->output)] += chain->amount;
  }
  // What the station makes for itself is taken off both sides. One oxygen mine and two forges make
  // 5 and need 2, which leaves a production of 3 and a demand of 0.
  for (size_t ware = 0; ware < production.size(); ++ware) {
    const int used = std::min(production[ware], demand[ware]);
    production[ware] -= used;
    demand[ware] -= used;
  }
}

// The time is enough, because the next ProcessAll makes up for the hours since then.
std::string FactoryManager::GetSaveString() {
  return std::to_string(lastProcessTime);
}
void FactoryManager::LoadFromString(std::string_view s) {
  lastProcessTime = SaveFields(s, '|').Int(0);
}

}  // namespace game
