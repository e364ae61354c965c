// What station modules make from what, and the production of the player's stations while game time passes.
#pragma once

#include <array>
#include <string>
#include <string_view>

#include "economy/trade/eWare.h"
#include "state/player/Handles.h"
#include "universe/ships/eShip.h"

namespace game {

NAMED_ENUM(eFactory, mine_oxygen, mine_water, mine_metal, mine_minerals, mine_uranium, farm, forge, chemical_refinery,
           fuel_refinery, clothes_factory, lab, electronic, toolshop, military, shipyard, habitat, landing_hangar, num)

class FactoryManager {
 public:
  using WareAmounts = std::array<int, size_t(eWare::num)>;
  static constexpr int processInterval = 12;  // hours

  static eFactory GetFactoryFromShip(eShip sID);  // num for a ship that is no factory
  static eShip GetShipFromFactory(eFactory f);    // the ground module
  static bool IsMiningUnit(eFactory f) { return f <= eFactory::mine_uranium; }
  static bool IsRefiningUnit(eFactory f) { return f >= eFactory::farm && f <= eFactory::fuel_refinery; }
  static bool IsMiningMaterial(eWare w) { return w <= eWare::uranium; }
  static eWare GetFactoryMaterial(eFactory f, int i);  // 0 and 1 its inputs, 2 its output, 3 the amount as a number
  // Units of input 0 or 1 for each cycle. A ware that is both is counted with the first.
  static int GetInputAmount(eFactory f, int i);
  static int GetModulePrice(eFactory f);  // in ship parts
  static std::string GetFactoryName(eFactory f);
  static std::string GetFactoryDescription(eFactory f);
  static int CountMiningUnits(const FleetPtr& fleet);
  static int CountRefiningUnits(const FleetPtr& fleet);
  static bool IsFactoryInFleet(eFactory f, const FleetPtr& fleet);

  static void ProcessAll();
  static void Process(eFactory type, const std::string& fleetID);
  // What the station makes and needs in a cycle, each ware on one side only.
  static void FillDemandArray(const std::string& fleetID, WareAmounts& production, WareAmounts& demand);

  static void Reset() { lastProcessTime = -processInterval; }
  static std::string GetSaveString();
  static void LoadFromString(std::string_view s);

 private:
  static inline int lastProcessTime = 0;
};

}  // namespace game
