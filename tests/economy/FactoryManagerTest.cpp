/*
 * Tests what the modules of a player's station make, use up and earn as time passes. Station puts
 * a fleet with the given modules into the world, the tests stock its shop, let Player::PassTime
 * run the factories, and read shop and credits afterwards. Player::ResetValues comes first in each
 * test and each case, because world, shops and credits are shared state.
 */
#include "economy/stations/FactoryManager.h"
#include "economy/stations/StationsForSell.h"
#include "economy/trade/GoldManager.h"
#include "economy/trade/ShopManager.h"
#include "state/player/Player.h"
#include "universe/fleets/Fleet.h"
#include "universe/fleets/FleetManager.h"
#include "universe/galaxy/SpaceMap.h"
#include "universe/galaxy/StarSystem.h"

namespace game {
namespace {

using Wares = std::map<eWare, int>;

FleetPtr Station(const std::string& id, std::vector<eShip> modules) {
  SpaceMap::BuildWorld();
  // The station is placed in S0, so the player has to be there as well.
  Player::currentStarSystemID = "S0";
  const auto station = std::make_shared<Fleet>(id, engine::Vec3(0), eFleetState::known);
  for (const eShip module : modules) station->AddShips(module, 1, 0);
  FleetManager::Add(*SpaceMap::GetStarSystem("S0"), station);
  return station;
}

TEST(Factories, MakeWaresWhileTimePasses) {
  struct Case {
    const char* name;
    std::vector<eShip> modules;
    int hours;
    Wares before, after;
    int credits;
  };
  // The mine brings 5 oxygen at a time. Beside a forge one of them is used in the same hour, which
  // leaves 4. A stock of 99 still takes one load and then stands at 104, although 60 hours would
  // have time for more. An input that is missing stops the forge without using up its ore.
  const std::vector<Case> cases = {
      {"no oxygen for the forge", {eShip::station_G_forge}, 1, {{eWare::metal_ores, 1}}, {{eWare::metal_ores, 1}}, 0},
      {"the farm's last water", {eShip::station_G_farm}, 1, {{eWare::water, 1}}, {{eWare::nutrients, 1}}, 0},
      {"a full stock", {eShip::station_G_mine_oxygen}, 60, {{eWare::oxygen, 99}}, {{eWare::oxygen, 104}}, 0},
      {"the mine feeds the forge at once",
       {eShip::station_G_mine_oxygen, eShip::station_G_forge},
       1,
       {{eWare::metal_ores, 2}},
       {{eWare::oxygen, 4}, {eWare::metal_ores, 1}, {eWare::metal_parts, 1}},
       0},
      {"guests pay",
       {eShip::station_A_habitat, eShip::station_A_landing_hangar},
       12,
       {{eWare::oxygen, 3}, {eWare::nutrients, 1}, {eWare::nuclear_fuel, 1}},
       {{eWare::oxygen, 2}, {eWare::nuclear_fuel, 1}},
       50},
  };
  for (const Case& c : cases) {
    SCOPED_TRACE(c.name);
    Player::ResetValues();
    Station("SS1", c.modules);
    for (const auto& [ware, amount] : c.before) ShopManager::AddShop("SS1")->Set(ware, amount);
    Player::PassTime(c.hours);
    Wares left;
    // Wares at 0 are left out, so that the map can be compared with the expected one, which does
    // not list them either.
    for (int ware = 0; ware < int(eWare::num); ++ware)
      if (const int amount = ShopManager::GetShop("SS1")->GetNum(eWare(ware))) left[eWare(ware)] = amount;
    EXPECT_EQ(left, c.after);
    EXPECT_EQ(GoldManager::Get(), c.credits);
  }
}

TEST(Factories, WorkInWholeCyclesForThePlayerOnly) {
  Player::ResetValues();
  Station("SS1", {eShip::station_G_mine_uranium});
  Station("SS2", {eShip::station_G_mine_uranium})->nation = eNation::concordia;
  const auto uraniumAt = [](int time) {
    // Takes a point in time, not a span, so the calls have to go forwards.
    Player::PassTime(time - Player::GetTime());
    return ShopManager::GetShop("SS1")->GetNum(eWare::uranium);
  };
  // One uranium comes every 12 hours, the first without waiting: three by hour 30, and the fourth
  // exactly at 36.
  EXPECT_EQ(uraniumAt(30), 3);
  EXPECT_EQ(uraniumAt(35), 3);
  EXPECT_EQ(uraniumAt(36), 4);
  // A station of another nation makes nothing, so it has not even been given a shop of its own.
  EXPECT_EQ(ShopManager::GetPermanentShop("SS2"), nullptr);
}

TEST(Factories, TellWhatAStationMakesAndNeeds) {
  Player::ResetValues();
  const FleetPtr station = Station("SS1", {eShip::station_G_mine_oxygen, eShip::station_G_forge, eShip::station_G_farm,
                                           eShip::station_G_farm, eShip::station_G_habitat});
  FactoryManager::WareAmounts production, demand;
  FactoryManager::FillDemandArray("SS1", production, demand);
  // The figures are net: the forge needs oxygen too, but the mine covers it, so it shows as
  // production and not as demand.
  EXPECT_EQ(production[size_t(eWare::oxygen)], 3);
  EXPECT_EQ(demand[size_t(eWare::oxygen)], 0);
  EXPECT_EQ(demand[size_t(eWare::water)], 4);
  EXPECT_EQ(production[size_t(eWare::nutrients)], 1);
  // 20000 for the station itself and the rest for its five modules.
  EXPECT_EQ(StationsForSell::CalculatePrice(station), 20000 + 3500 + 3 * 5000 + 2500);
  EXPECT_EQ(FactoryManager::GetShipFromFactory(eFactory::forge), eShip::station_G_forge);
  // num stands for "none", in both directions.
  EXPECT_EQ(FactoryManager::GetShipFromFactory(eFactory::lab), eShip::num);
  EXPECT_EQ(FactoryManager::GetFactoryFromShip(eShip::station_B_builder), eFactory::num);
}

}  // namespace
}  // namespace game
