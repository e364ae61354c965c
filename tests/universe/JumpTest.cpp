/*
 * Checks what can happen to a player between two places: pirates who stop a flight, the price and
 * the refusal of a berth, and the jump gates kept in a saved game. Each case fills the global
 * galaxy, fleets and player, sets the time, slider or random numbers that matter, and then asks
 * the rule for its answer. The order inside a case counts, because fleets, relations, barred
 * hangars and the last interception stay in that shared state from one check to the next.
 */
#include "base/Log.h"
#include "base/Random.h"
#include "core/services/MUI_data.h"
#include "economy/trade/GoldManager.h"
#include "state/nations/Relations.h"
#include "state/player/PlayerShip.h"
#include "state/saves/SaveFields.h"
#include "universe/SmallGalaxy.h"
#include "universe/docking/DockingPayment.h"
#include "universe/docking/DockingPermission.h"
#include "universe/travel/JumpGates.h"
#include "universe/travel/JumpManager.h"
#include "universe/travel/Pirates.h"

namespace game {
namespace {

// An empty dock means the ship flies with the player and gets state 1; a ship left in a fleet's
// hangar gets state 0. The returned pointer is the one handed to Player, so a caller may go on
// using it.
PlayerShipPtr OwnShip(eShip model, const std::string& dock = "") {
  auto ship = std::make_shared<PlayerShip>();
  ship->shipID = model;
  ship->dockFleetID = dock;
  ship->state = dock.empty() ? 1 : 0;
  ship->InitHP();
  Player::AddPlayerPlane(ship);
  return ship;
}

// Enough traffic for pirates, a war, and a transporter with the player.
FleetPtr StartWithCargo() {
  BuildSmallGalaxy();
  FleetPtr target;
  // The fleets stand at x = 0, 1000, 2000, 3000 and 4000. The last one, F4, is returned as the
  // target, so a flight from the origin is 4000 long.
  for (int i = 0; i < 5; ++i) target = AddFleet(fmt::format("F{}", i), {1000.0f * float(i), 0, 0});
  OwnShip(eShip::P_trasporter_A);
  Relations::SetRelation(eNation::player, eNation::pirates, eRelation::war);
  Player::spacePosition = engine::Vec3(0);
  return target;
}

// The last place of S0 is the wormhole's end wS1. The temporary fleet made for it counts only
// while S0 is the current system: the position stays the same after the switch to S1, yet the
// answer must be null, and without a complaint in the log.
TEST(EmptyPlace, IsForgottenWhenALoadedGameIsInAnotherStarSystem) {
  BuildSmallGalaxy();
  const FleetPtr target = FleetManager::GetTmpFleet(*SpaceMap::GetCurrentStarSystem()->loc.back());
  Player::spacePosition = target->GetPosition();
  EXPECT_EQ(FleetManager::GetPlayerFleet(), target);
  Player::currentStarSystemID = "S1";
  EXPECT_EQ(FleetManager::GetPlayerFleet(), nullptr);
  EXPECT_FALSE(engine::Log::Contains("NotFound"));
}

TEST(Pirates, SlowFlightsAreInDanger) {
  StartWithCargo();
  struct Case {
    float slider;
    int time, chance;
  };
  // Less thrust means more danger: 1 at full thrust, 60 at none. The hour matters too, since zero
  // thrust gives 80 at hour 24 and 60 again at hour 25. Sliders far out of range count as the
  // nearest end, so -1e9 gives 60 and 1e30 gives 1.
  for (const Case& c :
       {Case{1, 0, 1}, {0.5f, 7, 20}, {0, 0, 60}, {0, 24, 80}, {0, 25, 60}, {-1e9f, 0, 60}, {1e30f, 0, 1}}) {
    Player::time = c.time;
    EXPECT_EQ(Pirates::GetInterceptChance(c.slider), c.chance) << c.slider << " " << c.time;
  }
  // Four fleets are too little traffic: the chance falls from 60 to 0 with the same slider and
  // hour.
  FleetManager::GetFleetByID("F0")->Delete();
  EXPECT_EQ(Pirates::GetInterceptChance(0), 0);
}

TEST(Pirates, MeetLongFlightsWithCargo) {
  const FleetPtr target = StartWithCargo();
  MUI_data::SetFloat(eSlider::fuel, 0);
  // A flight of 14 comes back unchanged before any roll is scripted. The one of 15 gets a roll of
  // 99, which is above the highest chance in the table, 80, so it is left alone too.
  EXPECT_EQ(Pirates::TryToIntercept(target, 14), 14);
  engine::Random::Script({99});
  EXPECT_EQ(Pirates::TryToIntercept(target, 15), 15);
  // The roll; a group with class, kind, number and look; then the class, number and look of the others.
  engine::Random::Script({0, 3, 0, 1, 7, 0, 3, 7});
  // An interception shortens the flight: 31 becomes 15, and the pirates wait at x = 3000, on the
  // line from the player at 0 to the target at 4000.
  EXPECT_EQ(Pirates::TryToIntercept(target, 31), 15);
  EXPECT_TRUE(Pirates::WasIntercepted());
  const FleetPtr pirates = FleetManager::GetFleetByID(Pirates::pirateFleetID);
  ASSERT_EQ(pirates, Pirates::GetPirateFleet());
  EXPECT_EQ(pirates->GetPosition(), engine::Vec3(3000, 0, 0));
  EXPECT_EQ(pirates->nation, eNation::pirates);
  EXPECT_TRUE(pirates->IsHidden());
  EXPECT_EQ(pirates->GetSize(), 6);

  EXPECT_EQ(Pirates::TryToIntercept(target, 31), 31);  // never twice in a row
  EXPECT_FALSE(Pirates::WasIntercepted());
  Pirates::ClearPirates();
  EXPECT_EQ(FleetManager::GetFleetByID(Pirates::pirateFleetID), nullptr);
  Player::planes.clear();
  OwnShip(eShip::P_fighter_A);
  // A roll of 0 would hit, and the flight before met nobody, so only the lack of a transporter can
  // spare this one.
  engine::Random::Script({0});
  EXPECT_EQ(Pirates::TryToIntercept(target, 31), 31);  // nothing to rob
}

TEST(Docking, ParkedShipsCostMoney) {
  BuildSmallGalaxy();
  AddFleet("SS1", engine::Vec3(0), {eShip::station_A_landing_hangar});
  AddFleet("SS2", engine::Vec3(0), {eShip::station_A_landing_hangar}, eNation::player);
  OwnShip(eShip::P_interceptor_A);          // with the player
  OwnShip(eShip::P_interceptor_A, "SS2");   // at home
  OwnShip(eShip::P_interceptor_A, "gone");  // its station is no more
  // None of the three ships costs anything, even for 100 hours. This has to be asked before the
  // next line parks a ship at SS1, which belongs to another nation.
  EXPECT_EQ(DockingPayment::GetPrice(100), 0);
  const int rate = DockingPayment::GetPricePer4Hours(*OwnShip(eShip::P_interceptor_A, "SS1"));
  ASSERT_EQ(rate, 3);
  EXPECT_EQ(DockingPayment::GetPrice(1), 0);
  EXPECT_EQ(DockingPayment::GetPrice(12), 3 * rate);
  // Twenty hours are five blocks of four, but they cost only 3.5 rates, cut to a whole number: 3.5
  // * 3 = 10.5 becomes 10. Twelve hours still cost the full three rates, 9.
  EXPECT_EQ(DockingPayment::GetPrice(20), int(3.5f * float(rate)));
}

TEST(Docking, ClosedHangarsAndEnemies) {
  BuildSmallGalaxy();
  const FleetPtr station = AddFleet("SS1", engine::Vec3(0), {eShip::station_A_landing_hangar});
  EXPECT_TRUE(DockingPermission::CanDockAtFleet(station));
  EXPECT_FALSE(DockingPermission::CanDockAtFleet(AddFleet("SS2", engine::Vec3(0), {eShip::station_A_farm})));
  // Add closes a hangar to the player, in spite of the class's name. SS1 is given twice but kept
  // once.
  for (const char* id : {"SS1", "SS1", "S12"}) DockingPermission::Add(id);
  EXPECT_EQ(DockingPermission::GetSaveString(), "SS1@S12@");
  EXPECT_FALSE(DockingPermission::CanDockAtFleet(station));
  // Loading replaces the list, so SS1 is open again; the empty entry between the two signs is
  // dropped.
  DockingPermission::LoadFromString("F3@@F7@");
  EXPECT_EQ(DockingPermission::GetSaveString(), "F3@F7@");
  EXPECT_TRUE(DockingPermission::CanDockAtFleet(station));
  Relations::SetRelation(eNation::player, eNation::concordia, eRelation::war);
  EXPECT_FALSE(DockingPermission::CanDockAtFleet(station));
}

TEST(JumpGates, TheirSectionComesBack) {
  // A gate is written with one number or with three, and the short form is a completed gate. Both
  // must come back exactly as they were.
  JumpGates::LoadFromString("G1@500|G2@250@40@3|");
  EXPECT_EQ(JumpGates::GetSaveString(), "G1@500|G2@250@40@3|");
  EXPECT_TRUE(JumpGates::Get("G1")->IsCompleted());
  // The log quotes 250, 40 and 3, the values of the G2 already held, and not the 1, 2 and 3 of the
  // newcomer.
  JumpGates::Add(std::make_shared<JumpGate>("G2", 1, 2, 3));
  EXPECT_TRUE(engine::Log::Contains("gate already addd: G2@250@40@3"));
  JumpGates::LoadFromString("");
  EXPECT_EQ(JumpGates::GetSaveString(), "");
  // No number, a number that can't be read, and two numbers where one or three belong: each of
  // them throws, while an empty text is simply a list without gates.
  for (const char* damaged : {"G1|", "G1@x|", "G1@5@4|"})
    EXPECT_THROW(JumpGates::LoadFromString(damaged), DamagedSave) << damaged;
}

}  // namespace
}  // namespace game
