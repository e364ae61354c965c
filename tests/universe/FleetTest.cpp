/*
 * Tests fleets from the single ship up to the record of the whole galaxy. The first tests look at
 * one fleet: its type, speed, flight, record and squadrons. The later ones go through the manager,
 * which finds fleets by id or by the place of the player and saves them star by star. Map, player
 * and manager are static, so tests that use them build the small galaxy anew before they add a
 * fleet.
 */
#include "base/Log.h"
#include "combat/squadrons/Squadron.h"
#include "state/saves/SaveFields.h"
#include "universe/SmallGalaxy.h"
#include "universe/docking/DockingPermission.h"
#include "universe/fleets/Fleet.h"
#include "universe/fleets/FleetColor.h"
#include "universe/fleets/FleetMapSelection.h"
#include "universe/travel/JumpGates.h"

namespace game {
namespace {

using Ship = Fleet::sShip;
using engine::Vec3;

TEST(Fleet, ItsShipsSayWhatItIsAndHowFastItFlies) {
  struct Case {
    std::vector<Ship> ships;
    eFleetType type;
    float speed;
  };
  // The slowest ship sets the pace: fighters alone fly at 66, with a frigate at 33. An entry with
  // a count of 0 does not make a station: with no A and one B the fleet is station_B, and a lone
  // depot entry of 0 still lets it fly at 33.
  for (const Case& c : std::vector<Case>{
           {{}, eFleetType::fighters, 0},
           {{{eShip::CI_fighter, 5}}, eFleetType::fighters, 66},
           {{{eShip::CI_fighter, 5}, {eShip::frigate, 1}}, eFleetType::mixed, 33},
           {{{eShip::frigate, 1}}, eFleetType::bigships, 33},
           {{{eShip::frigate, 1}, {eShip::carrier, 1}}, eFleetType::carrier, 33},
           {{{eShip::CI_fighter, 3}, {eShip::fuelShip, 1}}, eFleetType::carrier, 33},
           {{{eShip::transporter, 1}, {eShip::CI_fighter, 2}}, eFleetType::civilShip, 33},
           {{{eShip::transporter, 1}, {eShip::CI_fighter, 2}, {eShip::frigate, 1}}, eFleetType::mixed, 33},
           {{{eShip::jumpGate, 1}}, eFleetType::jumpGate, 0},
           {{{eShip::CI_fighter, 9}, {eShip::station_A_farm, 1}}, eFleetType::station_A, 0},
           {{{eShip::station_A_farm, 0}, {eShip::station_B_farm, 1}}, eFleetType::station_B, 0},
           {{{eShip::station_G_farm, 1}}, eFleetType::station_G, 0},
           {{{eShip::outpost, 1}}, eFleetType::outpost, 0},
           {{{eShip::depot, 1}}, eFleetType::depot, 0},
           {{{eShip::station_A_farm, 0}}, eFleetType::carrier, 33},
           {{{eShip::depot, 0}}, eFleetType::bigships, 33},
       }) {
    Fleet fleet;
    fleet.ships = c.ships;
    EXPECT_EQ(fleet.GetFleetRealType(), c.type) << engine::NameOf(fleet.GetFleetRealType());
    // A new fleet counts as uninspected, so the type it shows differs from the real one.
    EXPECT_EQ(fleet.GetFleetType(), eFleetType::uninspected);
    // Even with a destination, a fleet whose speed is 0 does not count as moving.
    fleet.destFleetID = "F2";
    EXPECT_EQ(fleet.IsMoving(), c.speed > 0);
    EXPECT_EQ(fleet.speed, c.speed);
  }
}

TEST(Fleet, FliesOnABowRoundTheStar) {
  BuildSmallGalaxy();
  AddFleet("F2", {1000, 660, 0});
  const FleetPtr fleet = AddFleet("F1", {1000, 0, 0});
  fleet->FlyToFleet("F2");
  // The way is 660 long and the fighters fly at 66, which makes 10.
  EXPECT_EQ(fleet->GetTimeToDestignation(), 10);
  EXPECT_EQ(fleet->GetPositionInTime(0.5f, 0), Vec3(1000, 0, 0));
  // Halfway along, y is half of 660, and the bow reaches 82.5 outwards, away from the origin. That
  // is an eighth of the way.
  const Vec3 half = fleet->GetPositionInTime(5, 0);
  EXPECT_NEAR(half.x, 1082.5f, 0.01f);
  EXPECT_NEAR(half.y, 330, 0.01f);
  fleet->Move(10);
  // The place is compared exactly: the fleet has to arrive on its target, without a remainder from
  // the bow.
  EXPECT_EQ(fleet->position, Vec3(1000, 660, 0));
  EXPECT_TRUE(fleet->DoesReachedDestination());

  const FleetPtr station = AddFleet("SS1", {0, 0, 0}, {eShip::station_A_farm});
  // A station must refuse the order, keep its empty destination and leave a line in the log.
  station->FlyToFleet("F2");
  EXPECT_EQ(station->destFleetID, "");
  EXPECT_TRUE(engine::Log::Contains("Station fleet ordered to fly. Action rejected.  FleetID: SS1  typestation_A"));
}

TEST(Fleet, ComesBackFromItsRecord) {
  BuildSmallGalaxy();
  for (const auto& [saved, again] : std::initializer_list<std::pair<std::string, std::string>>{
           {"BCD@P3_o@@460@5@301@1234@27@F1@tFleetA@F2", ""},
           {"BCD@1520@-33@460@5@301@1234@27@F1@tFleetA", ""},
           {"AAA@0@12@tmp@", ""},
       }) {
    // The place is either the id of a location with an empty field behind it or two coordinates.
    // Both forms must come out as they went in, as must a record without ships.
    Fleet fleet;
    fleet.LoadFromString(saved);
    EXPECT_EQ(fleet.GetSaveString(), saved);
  }
  // The coordinates are cut towards zero, so -0.7 becomes 0 and 12.9 becomes 12. The third one is
  // not in the record.
  Fleet fleet("F1", Vec3(-0.7f, 12.9f, 5), eFleetState::known);
  fleet.AddShips(eShip::frigate, 2, 7);
  fleet.SetName("A|B;C@D");  // a name from a campaign must not break the save
  EXPECT_EQ(fleet.GetSaveString(), "ACB@0@12@301@7@F1@A B C D");
  // Among these are a record that is too short, a first letter that does not belong there, a count
  // of ships that does not match the fields, and a letter in place of a number.
  for (const char* damaged : {"", "BC@1@2@F1@x", "zCB@1@2@460@1@F1@x", "BCD@1@2@460@1@F1@x", "BCB@1@2@x@1@F1@x"}) {
    EXPECT_THROW(Fleet().LoadFromString(damaged), DamagedSave) << damaged;
  }
}

TEST(Fleet, StartsWhereAnotherIsInItsOwnStarSystem) {
  BuildSmallGalaxy();
  const StarSystemPtr other = SpaceMap::GetStarSystem("S1");
  const SpaceLocationPtr place =
      AddPlace(*other, "P3_o", 1500, 200, eLocation::orbit);  // the player's star has one, too
  FleetManager::Add(*other, std::make_shared<Fleet>("F1", *other, "P3_o", eFleetState::known, true));
  // The id of a fleet serves as a place here. F1 must be looked up in the star system that is
  // given, and not in that of the player.
  EXPECT_EQ(Fleet("F2", *other, "F1", eFleetState::known, false).position, place->GetSpacePosition());
  // Where the other one has fallen, it is not put into the sun.
  EXPECT_EQ(Fleet("F2", *other, "F9", eFleetState::known, false).position, other->loc[0]->GetSpacePosition());
  const StarSystemPtr here = SpaceMap::GetCurrentStarSystem();
  // In the star system of the player an unknown id leads to the player's own place instead.
  EXPECT_EQ(Fleet("F2", *here, "F9", eFleetState::known, false).position, Player::spacePosition);
}

TEST(Fleet, TakesNoMoreShipsThanItsRecordCanTell) {
  BuildSmallGalaxy();
  // Seventy ships are asked for and 58 are taken, so that the number survives saving and loading.
  // The fleet is looked up by its id afterwards, because the pointer was taken before the load.
  const FleetPtr fleet = AddFleet("F1", Vec3(0), std::vector(70, eShip::station_G_farm));
  EXPECT_EQ(fleet->GetSize(), 58);
  const std::string saved = FleetManager::GetSaveString();
  FleetManager::LoadFromString(saved);
  EXPECT_EQ(FleetManager::GetFleetByID("F1")->GetSize(), 58);
}

TEST(Fleet, StandsInTheFlightSceneAsSquadrons) {
  BuildSmallGalaxy();
  // The last ship is a number without a ship behind it. It must become a fighter instead of
  // leaving a gap in the squadrons.
  const FleetPtr fleet = AddFleet("F1", Vec3(0), {eShip::CI_fighter, eShip::outpost, eShip(2)});
  fleet->state = eFleetState::unknown;
  fleet->ships[0].count = 4;
  const auto squadrons = fleet->GenerateSquadrons({0, 100, 2000});
  ASSERT_EQ(squadrons.size(), 3u);
  // Meeting the fleet in flight makes it known, though it was set to unknown before.
  EXPECT_TRUE(fleet->IsKnown());
  EXPECT_EQ(squadrons[0]->countStart, 4);
  EXPECT_EQ(squadrons[0]->Place().Position().x, -500);
  EXPECT_EQ(squadrons[1]->Place().Position(), Vec3(50, 100, 50));
  EXPECT_EQ(fleet->ships[2].shipID, eShip::CII_fighter);  // there is no such ship
  for (const auto& squadron : squadrons) squadron->Object().SetActive(true);
  // The squadrons stand in the order of the ships, and their counts are what the battle has left:
  // one fighter, no outpost, seven of the last kind.
  squadrons[0]->count = 1;
  squadrons[1]->count = 0;
  squadrons[2]->count = 7;
  // The first round removes the outpost, so the last ship moves from index 2 to 1. Matching by
  // index in the second round would give it the 0 of the dead squadron instead of its 7.
  for (int settlement = 0; settlement < 2; ++settlement) {  // the second one must not take the dead for the living
    FleetManager::UpdateFleetsAfterBattle();
    ASSERT_EQ(fleet->ships.size(), 2u);
    EXPECT_EQ(fleet->ships[0].count, 1);
    EXPECT_EQ(fleet->ships[1].count, 7);
  }
}

TEST(FleetManager, KnowsWhereThePlayerIs) {
  BuildSmallGalaxy();
  // The station is 12 away and counts as the place of the player.
  Player::spacePosition = {1000, 0, 0};
  const FleetPtr station = AddFleet("SS1", {1012, 0, 0}, {eShip::station_A_farm});
  EXPECT_EQ(FleetManager::GetPlayerFleet(), station);
  // The temporary fleet is 15 away, so the nearer station still wins. At the same distance of 12
  // the temporary one is preferred.
  const FleetPtr arrival = FleetManager::GetTmpFleetAfterJumpToNewSystem({1015, 0, 0});
  EXPECT_EQ(FleetManager::GetPlayerFleet(), station);
  arrival->position.x = 1012;
  EXPECT_EQ(FleetManager::GetPlayerFleet(), arrival);
  // Now both are 25 away, which is too far for either.
  Player::spacePosition = {1037, 0, 0};
  EXPECT_EQ(FleetManager::GetPlayerFleet(), nullptr);

  FleetManager::ClearTmpFleet();
  Player::spacePosition = {1012, 0, 0};
  // Both are 8 away from the player. Being near is not enough: the one that flies to the station
  // is listed, the other is not.
  const FleetPtr follower = AddFleet("F1", {1020, 0, 0}), stranger = AddFleet("F2", {1020, 0, 0});
  follower->FlyToFleet("SS1");
  FleetManager::CalculateFleetsAroundPlayer();
  EXPECT_EQ(FleetManager::fleetsAround, (std::vector{station, follower}));
}

TEST(FleetManager, ForgetsWhatIsDestroyed) {
  BuildSmallGalaxy();
  AddFleet("F1", Vec3(0));
  // The same id again: both ways of looking it up must give the later fleet.
  const FleetPtr second = AddFleet("F1", Vec3(0));
  EXPECT_EQ(FleetManager::GetFleetByID("F1"), second);
  EXPECT_EQ(FleetManager::GetFleetFromAllSystems("F1"), second);
  FleetColor::Add("F1", eNation::pirates);
  FleetColor::Add("F1", eNation::concordia);
  // Two calls for one fleet leave a single entry.
  EXPECT_EQ(FleetColor::GetSaveString(), "F1@1|");
  FleetMapSelection::Add("F1");
  FleetMapSelection::Add("F1");
  // Deleting must also clear the map selection, although the fleet was added there twice. The
  // first fleet stays in the system, but the id no longer leads to it from the search through the
  // systems.
  second->Delete();
  EXPECT_EQ(FleetManager::GetFleetsCountInCurrentSystem(), 1);
  EXPECT_EQ(FleetManager::GetFleetFromAllSystems("F1"), nullptr);
  EXPECT_EQ(FleetColor::GetNation("F1", eNation::pirates), eNation::pirates);
  EXPECT_FALSE(FleetMapSelection::HasAnyFleet());
}

TEST(FleetManager, IdsOfCampaignsCannotBreakTheSave) {
  BuildSmallGalaxy();
  const std::string id = "a|b@c;d";
  AddFleet(id, Vec3(0));
  // The signs that part the fields of a save are replaced in the id, so the raw one finds nothing.
  EXPECT_EQ(FleetManager::GetFleetByID(id), nullptr);
  AddFleet("F1", Vec3(0))->FlyToFleet(id);
  FleetColor::Add(id, eNation::pirates);
  FleetMapSelection::Add(id);
  DockingPermission::Add(id);
  JumpGates::Add(std::make_shared<JumpGate>(id, 5, 40, 3));
  // Each pair holds the save and load functions of one class that has just been given the raw id.
  for (const auto& [save, load] : std::initializer_list<std::pair<std::string (*)(), void (*)(std::string_view)>>{
           {FleetManager::GetSaveString, FleetManager::LoadFromString},
           {FleetColor::GetSaveString, FleetColor::LoadFromString},
           {FleetMapSelection::GetSaveString, FleetMapSelection::LoadFromString},
           {DockingPermission::GetSaveString, DockingPermission::LoadFromString},
           {JumpGates::GetSaveString, JumpGates::LoadFromString}}) {
    const std::string saved = save();
    EXPECT_EQ(saved.find(';'), std::string::npos) << saved;
    ASSERT_NO_THROW(load(saved)) << saved;
    // A second save must equal the first: an id that is changed once must not change again.
    EXPECT_EQ(save(), saved);
  }
}

TEST(FleetManager, SavesTheFleetsOfAllStars) {
  BuildSmallGalaxy();
  // The number of stars comes first, then for each star its id, the number of its fleets and their
  // records.
  EXPECT_EQ(FleetManager::GetSaveString(), "2|S0|0|S1|0|");
  const std::string saved = "2|S0|1|BCB@1520@-33@460@5@F1@tFleetA|S1|1|BCB@7@-33@460@5@F2@tFleetA|";
  FleetManager::LoadFromString(saved);
  EXPECT_EQ(FleetManager::GetSaveString(), saved);
  EXPECT_NE(FleetManager::GetFleetFromAllSystems("F2"), nullptr);
  // This search covers the current star system, and F2 is at the other star.
  EXPECT_EQ(FleetManager::GetFleetByID("F2"), nullptr);
  // An unknown star is no damage, so this must load without an exception.
  FleetManager::LoadFromString("1|S77|1|BCB@1520@-33@460@5@F1@tFleetA|");  // a star that is not there
  // Here the numbers promise more than follows, such as two stars where one is given or nine
  // fleets with one record, or a record is empty.
  for (const char* damaged : {"", "2|S0|0|", "1|S0|9|x|", "1|S0|1||"})
    EXPECT_THROW(FleetManager::LoadFromString(damaged), DamagedSave) << damaged;
  SpaceMap::Reset();
  EXPECT_EQ(FleetManager::GetFleetFromAllSystems("F2"), nullptr);
}

}  // namespace
}  // namespace game
