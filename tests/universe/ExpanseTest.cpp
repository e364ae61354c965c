/*
 * Tests how a nation spreads over a small galaxy of its own. The helpers add planets to it and
 * start the module with a single nation. Some tests then put numbers straight into a sector and
 * ask for its decisions, while another lets time pass and looks at the fleets that appear. The
 * state of the module and of the map is static, so a test that needs a nation sets up its world
 * first.
 */
#include "economy/stations/StationsForSell.h"
#include "economy/trade/ShopManager.h"
#include "state/saves/SaveFields.h"
#include "universe/SmallGalaxy.h"
#include "universe/expansion/NationExpanse.h"
#include "universe/galaxy/JumpedWormholes.h"

namespace game {
namespace {

using Unit = ExpanseModule::UnitType;
// A mask with the four lowest bits set. Single units are combined with | in the same way below.
constexpr int kAllUnits = 15;

// Gives the star a planet with places around and on it.
void AddPlanet(StarSystem& star, const std::string& id, float distance) {
  // The other ids are made from that of the planet: P4 gets P4_lo, P4_o and P4_ho, each 10 farther
  // out than the one before, and P4_1 to P4_6 on the ground.
  AddPlace(star, id, distance, 0, eLocation::planet, eSpaceLocationIcon::mars, true);
  AddPlace(star, id + "_lo", distance + 10, 0, eLocation::lo_orbit);
  AddPlace(star, id + "_o", distance + 20, 0, eLocation::orbit);
  AddPlace(star, id + "_ho", distance + 30, 0, eLocation::hi_orbit);
  for (const char* ground : {"_1", "_2", "_3", "_4", "_5", "_6"})
    AddPlace(star, id + ground, distance, 0, eLocation::surface_mars);
}

// One eager nation at "S0", which has a link to "S1".
std::shared_ptr<NationExpanse> StartWithOneNation() {
  const StarSystemPtr home = BuildSmallGalaxy();
  AddPlanet(*home, "P4", 4000);
  AddPlanet(*home, "P5", 5000);
  AddPlanet(*SpaceMap::GetStarSystem("S1"), "P1", 1000);
  auto nation = std::make_shared<NationExpanse>();
  nation->nation = eNation::green;
  // A flat line at 1, so the nation is as eager at the end of the curve as at its start.
  nation->expanseTendency = engine::Curve::Line(0, 1, 1, 1);
  nation->allowedUnits = kAllUnits;
  // The object stays inactive until the module has its nation. The planets were added before that
  // too, so InitWorld finds the complete map.
  auto& object = engine::SceneObject::CreateInactive("Expansion");
  object.Add<ExpanseModule>()._nations = {nation};
  object.SetActive(true);
  ExpanseModule::Enable();
  ExpanseModule::InitWorld();
  return nation;
}

TEST(Expanse, RulesOfWhatMayBeBuilt) {
  struct Case {
    const char* name;
    // The allowed units are a mask, the other numbers say what already stands in the system.
    int units, mines, outposts, depots, stations;
    std::string may;  // of "omds": outpost, mine, depot, station
  };
  const auto nation = StartWithOneNation();
  for (const Case& c : {
           Case{"an empty system", kAllUnits, 0, 0, 0, 0, "o"},
           {"an outpost first, then mines and depots", kAllUnits, 0, 1, 0, 0, "md"},
           {"one mine is too few for a station", kAllUnits, 1, 1, 2, 0, "m"},
           {"three mines feed another outpost", kAllUnits, 3, 1, 2, 0, "oms"},
           {"six mines feed the third outpost", kAllUnits, 6, 2, 2, 2, "o"},
           {"without mines, depots lead to outposts", int(Unit::Outpost) | int(Unit::Depot), 0, 1, 1, 0, "d"},
           {"two of them do", int(Unit::Outpost) | int(Unit::Depot), 0, 1, 2, 0, "o"},
           {"nothing is allowed", 0, 0, 0, 0, 0, ""},
       }) {
    nation->allowedUnits = c.units;
    // A new sector for each case, with its totals overwritten. The answers therefore follow from
    // these numbers, whatever stands in the star system.
    SectorInfo sector(*nation, SpaceMap::GetStarSystem("S0"));
    sector.totalMines = c.mines;
    sector.totalOutposts = c.outposts;
    sector.totalDepots = c.depots;
    sector.totalStations = c.stations;
    // The letters are joined in the order o, m, d, s, and the expected text must keep to it. With
    // three mines, one outpost and two depots everything but another depot may be built, which
    // gives "oms".
    const std::string may = std::string(sector.CanBuildOutpost() ? "o" : "") + (sector.CanBuildMine() ? "m" : "") +
                            (sector.CanBuildDepot() ? "d" : "") + (sector.CanBuildStation() ? "s" : "");
    EXPECT_EQ(may, c.may) << c.name;
  }
}

TEST(Expanse, EagerNationsGoOnSooner) {
  struct Case {
    int units, ratio;
    float tendency;
    bool ready;
  };
  const auto nation = StartWithOneNation();
  // Without any eagerness a ratio of 20 is needed, and with a tendency of 1 it is 10. When the
  // lowest bit is missing from the units, as in 14, a ratio of 15 is enough even without
  // eagerness.
  for (const Case& c : {Case{kAllUnits, 20, 0, true},
                        {kAllUnits, 19, 0, false},
                        {kAllUnits, 10, 1, true},
                        {kAllUnits, 9, 1, false},
                        {14, 15, 0, true}}) {
    nation->allowedUnits = c.units;
    nation->expanseTendency = engine::Curve::Line(0, c.tendency, 1, c.tendency);
    nation->Initialize();
    SectorInfo sector(*nation, SpaceMap::GetStarSystem("S0"));
    sector.expanseRatio = c.ratio;
    sector.anyActionTaken = true;
    EXPECT_EQ(nation->IsReadyForExpanseFrom(&sector, true), c.ready) << c.ratio;
    // Where no action was taken the ratio does not matter: even 9 and 19, refused a moment ago,
    // are ready now.
    sector.anyActionTaken = false;
    EXPECT_TRUE(nation->IsReadyForExpanseFrom(&sector, true));
  }
}

TEST(Expanse, NationsGrowThroughOpenWormholes) {
  const auto nation = StartWithOneNation();
  const StarSystemPtr home = SpaceMap::GetStarSystem("S0"), other = SpaceMap::GetStarSystem("S1");
  // A round takes 168. Nothing may appear at 167, and the single step after it must complete the
  // round, so the time of separate calls has to add up.
  ExpanseModule::TimePassed(167);
  EXPECT_TRUE(home->fleets.empty());
  ExpanseModule::TimePassed(1);
  ASSERT_EQ(home->fleets.size(), 1u);
  EXPECT_EQ(home->fleets[0]->id, "EF1");
  EXPECT_EQ(home->fleets[0]->GetFleetType(), eFleetType::outpost);
  EXPECT_EQ(home->fleets[0]->spaceLocationID, "P4_lo");  // above the ground where mines will stand

  // Sixty rounds in one call. The counts below are also the limits of growth in a single system.
  ExpanseModule::TimePassed(168 * 60);
  std::map<eFleetType, int> built;
  // A type that was not built is entered as 0 when it is asked for, so the two kinds of stations
  // can be added even if one is missing.
  for (const FleetPtr& fleet : home->fleets) ++built[fleet->GetFleetType()];
  EXPECT_EQ(built[eFleetType::station_G], 5);
  EXPECT_EQ(built[eFleetType::outpost], 2);
  EXPECT_EQ(built[eFleetType::depot], 2);
  EXPECT_EQ(built[eFleetType::station_A] + built[eFleetType::station_B], 2);
  int withShop = 0, forSale = 0;
  for (const FleetPtr& fleet : home->fleets) {
    withShop += ShopManager::GetShipShop(fleet->id) != nullptr;
    forSale += StationsForSell::Contains(fleet->id);
    EXPECT_LE(fleet->GetSize(), 9);
  }
  EXPECT_EQ(withShop, 1);
  EXPECT_EQ(forSale, 1);
  // All this time the nation stayed at home, because the wormhole has not been jumped yet.
  EXPECT_TRUE(other->fleets.empty());

  JumpedWormholes::Add(SpaceMap::GetWormholeBetween("S0", "S1"));
  // An open wormhole is not enough while the star behind it is disabled. Once it is enabled again,
  // a single round brings the first fleet there and a second sector for the nation.
  ExpanseModule::DisableStar(1, true);
  ExpanseModule::TimePassed(168);
  EXPECT_TRUE(other->fleets.empty());
  ExpanseModule::DisableStar(1, false);
  ExpanseModule::TimePassed(168);
  EXPECT_EQ(other->fleets.size(), 1u);
  EXPECT_EQ(nation->sectors.size(), 2u);
}

TEST(Expanse, ItsSectionComesBack) {
  const std::string saved = "1|2016|000001" + std::string(54, '0') + "|14";
  ExpanseModule::LoadFromString(saved);
  EXPECT_EQ(ExpanseModule::GetSaveString(), saved);
  // A section with two fields is accepted, and the rest is filled in when it is saved: sixty
  // digits, of which the sixth is set, and 14 as the last field.
  ExpanseModule::LoadFromString("0|0");
  EXPECT_EQ(ExpanseModule::GetSaveString(), "0|0|000001" + std::string(54, '0') + "|14");
  ExpanseModule::LoadFromString("");
  EXPECT_EQ(ExpanseModule::nextFleetId, 14);
  // One has a letter where a number belongs, the other a third field that is far too short. Both
  // must be refused as a whole.
  for (const char* damaged : {"1|x", "1|840|1|x"}) EXPECT_THROW(ExpanseModule::LoadFromString(damaged), DamagedSave);
}

}  // namespace
}  // namespace game
