// Flights through scenes: jumps, hangars, wormholes.
#include "app/GameDriver.h"
#include "base/Log.h"
#include "base/Random.h"
#include "combat/hulls/Hull.h"
#include "core/screens/Scenes.h"
#include "economy/trade/GoldManager.h"
#include "flight/pilot/PlayerSquadron.h"
#include "mission/TestPilot.h"
#include "mission/control/Mission.h"
#include "mission/dialogue/Dialogue.h"
#include "physics/SphereCollider.h"
#include "scene/Scenes.h"
#include "scene/Templates.h"
#include "state/GameSaves.h"
#include "state/player/PlayerShip.h"
#include "universe/SmallGalaxy.h"
#include "universe/docking/DockingTrigger.h"
#include "universe/docking/IsDocked.h"
#include "universe/fleets/FleetID.h"
#include "universe/galaxy/JumpedWormholes.h"
#include "universe/ships/ShipsManager.h"
#include "universe/travel/JumpGateConstruction.h"
#include "universe/travel/JumpGateTrigger.h"
#include "universe/travel/JumpGates.h"
#include "universe/travel/JumpManager.h"
#include "universe/travel/PassageTemplates.h"

namespace game {
namespace {

using engine::Vec3;

// A game in its first system, with a ship in the flight scene and what stands there.
class Travel : public testing::Test {
 protected:
  // The world is built before any star system is chosen, and the player starts in S0 with one
  // ship, which the tests reach as Player::planes[0]. The two scenes registered here are bare
  // stand-ups: "base" holds just an IsDocked object, and "mission" holds the squadron plus
  // whatever the test hands to Start.
  Travel() {
    AddOwnCampaign(kCampaignA, "First");
    Play(kCampaignA);
    SpaceMap::BuildWorld();
    SpaceMap::SetDefaultStarSystem("S0");
    Player::currentStarSystemID = "S0";
    // Tests count from this: a jump of 5 ends at time 6, while a wormhole passage leaves the clock
    // at 1.
    Player::PassTime(1);
    Player::AddShip(eShip::P_interceptor_A);
    engine::Scenes::Register("base", [] { engine::SceneObject::Create("Docked").Add<IsDocked>(); });
    engine::Scenes::Register("mission", [this] {
      engine::SceneObject::Create("Squadron").Add<PlayerSquadron>();
      // The exchange empties build before the call, so a second load of the scene does not run it
      // again. The builders capture locals of their callers by reference, which would be gone by
      // then.
      if (build) std::exchange(build, nullptr)();
    });
  }

  // Stores the builder first, because loading the scene consumes it, then puts the player's ship
  // into the finished scene. A null furnish is allowed and leaves the scene with the squadron
  // alone.
  void Start(std::function<void()> furnish) {
    build = std::move(furnish);
    game.Start("mission");
    engine::SceneObject& object = engine::SceneObject::Copy(*ShipsManager::GetPrefab(eShip::P_interceptor_A, true));
    object.Add<engine::SphereCollider>().SetRadius(5);
    // Far above everything the tests place, so the ship touches no trigger until a test moves it.
    object.Place().SetPosition({0, 5000, 0});
    ship = object.Get<PlaneBody>();
    ship->SetEnabled(false);  // the tests put it where they need it
    ship->SetPlayerPlane(Player::planes[0]);
    PlayerSquadron::AddPlane(*ship);
    PlayerSquadron::SetPlane(*ship);
  }
  // At a station of the player; returns the mouth of its hangar.
  engine::Ref<engine::SceneObject> StartAtStation() {
    // The fleet has to exist and be counted among those around the player before the scene starts.
    // Its ID is also given to the hangar below, and it is the ID that docking later writes to
    // Player::dockFleetID.
    AddFleet("SS1", Player::spacePosition, {eShip::station_A_landing_hangar}, eNation::player);
    FleetManager::CalculateFleetsAroundPlayer();
    engine::Ref<engine::SceneObject> zone;
    Start([&zone] {
      engine::SceneObject& hangar =
          engine::SceneObject::Copy(*ShipsManager::GetPrefab(eShip::station_A_landing_hangar, true));
      hangar.Get<Hull>()->party = eParty::friend_;
      hangar.Send("SetFleetID", "SS1");
      zone = hangar.Child("Dock");
    });
    return zone;
  }
  // Into the zone, from that side.
  void FlyInto(engine::SceneObject& zone, Vec3 direction) {
    // The direction is in the zone's own axes. The ship is not flown but set down at the centre
    // with its nose that way, so for a hangar {0, 0, -1} means entering and {0, 0, 1} leaving. The
    // steps give the trigger time to react.
    ship->Place().SetPlace(zone.Place().Position(), engine::LookAlong(zone.Place().DirectionToWorld(direction)));
    game.Step(3);
  }
  int HitPoints() const { return ship->Object().Get<Hull>()->GetHP(); }

  engine::GameDriver game;
  engine::Ref<PlaneBody> ship;
  std::function<void()> build;
};

TEST_F(Travel, ShipsDockInOpenHangars) {
  const engine::Ref<engine::SceneObject> zone = StartAtStation();
  // The hangar opens some time after the start: it is still shut after 3 seconds and must be open
  // within 4 more.
  game.StepSeconds(3);
  EXPECT_FALSE(DockingTrigger::IsDockingAllowed());
  FlyInto(*zone, {0, 0, -1});
  EXPECT_EQ(Player::dockFleetID, "");  // still closed
  ship->Place().SetPosition({0, 5000, 0});
  ASSERT_TRUE(game.StepUntil([] { return DockingTrigger::IsDockingAllowed(); }, 4));
  FlyInto(*zone, {0, 0, 1});  // out of the hangar
  EXPECT_EQ(Player::dockFleetID, "");
  // Moved away and stepped, so that the next FlyInto is a new entry and not a ship that merely
  // turned inside the zone.
  ship->Place().SetPosition({0, 5000, 0});
  game.Step(2);
  FlyInto(*zone, {0, 0, -1});
  EXPECT_EQ(Player::dockFleetID, "SS1");
  EXPECT_EQ(Player::planes[0]->dockFleetID, "SS1");
  // The dock ID is set at once, but the change to the base scene follows later. Init then reads
  // the state back.
  ASSERT_TRUE(game.StepUntil([] { return Player::IsInBase(); }, 3));
  Player::Init();
  EXPECT_EQ(Player::dockFleetID, "SS1");  // it was saved
}

TEST_F(Travel, NobodyDocksDuringAJump) {
  const engine::Ref<engine::SceneObject> zone = StartAtStation();
  // Waits for the open hangar first; otherwise the empty dock ID below would prove nothing about
  // the jump.
  ASSERT_TRUE(game.StepUntil([] { return DockingTrigger::IsDockingAllowed(); }, 9));
  JumpManager::SetFleet(AddFleet("F1", {-2000, 0, 0}));
  JumpManager::Jump(5);
  DockingTrigger::AutoDock();
  FlyInto(*zone, {0, 0, -1});
  EXPECT_EQ(Player::dockFleetID, "");
  DockingTrigger::ClearInstance();
  EXPECT_FALSE(DockingTrigger::IsDockingAllowed());
}

TEST_F(Travel, AGateIsFoundBehindAFleetThatWaitsAtIt) {
  AddFleet("Waiting", Player::spacePosition);
  AddFleet("G1", Player::spacePosition, {eShip::jumpGate});
  JumpGates::Add(std::make_shared<JumpGate>("G1", 500, 100, 0));
  FleetManager::CalculateFleetsAroundPlayer();
  // Both fleets share one position, and the player's fleet is the one without a gate. This makes
  // sure GetCurrent really has to look past it.
  ASSERT_EQ(FleetManager::GetPlayerFleet()->id, "Waiting");
  EXPECT_EQ(JumpGates::GetCurrent(), JumpGates::Get("G1"));
}

TEST_F(Travel, GatesShowHowFarTheyAreBuilt) {
  AddFleet("G1", Player::spacePosition, {eShip::jumpGate});
  Start(nullptr);
  // Pairs of percent built and the phase to be seen. Phases do not change at round tens: 13 still
  // shows phase 0 and 14 shows phase 1, while 99 and 100 share the last one, 9.
  for (const auto& [percent, phase] : {std::pair{0, 0}, {13, 0}, {14, 1}, {55, 5}, {99, 9}, {100, 9}}) {
    JumpGates::Init();
    JumpGates::Add(std::make_shared<JumpGate>("G1", 500, percent, 0));
    // Copied after the gate is added and checked without a step between, so the copy must take on
    // its phase right away.
    const engine::SceneObject& gate = engine::SceneObject::Copy(*ShipsManager::GetPrefab(eShip::jumpGate, true));
    const JumpGateConstruction& construction = *gate.Get<JumpGateConstruction>();
    for (int i = 0; i < 10; ++i) EXPECT_EQ(construction.phases[size_t(i)]->IsActive(), i == phase) << percent;
    // At 99 percent the gate is still free and can be docked at; at 100 both end.
    EXPECT_EQ(construction.jumpGateTrigger->free, percent < 100);
    EXPECT_EQ(construction.dockingTrigger->IsActive(), percent < 100);
  }
}

TEST_F(Travel, StationsSellFuel) {
  RegisterScenes();
  AddFleet("SS1", Player::spacePosition, {eShip::station_A_landing_hangar}, eNation::player);
  Player::DockToFleetID("SS1");
  Player::planes[0]->missingFuel = 120;
  GoldManager::Add(100);
  Player::Save();
  game.Start("base");
  // Read after the start, so only the purchase counts. Filling up 120 missing fuel costs 12, one
  // credit for 10 units.
  const int credits = GoldManager::Get();
  ASSERT_TRUE(game.StepUntil([this] { return game.Shows("Refuel"); }, 3));
  ASSERT_TRUE(game.Tap("Refuel"));
  ASSERT_TRUE(game.StepUntil([this] { return game.Shows("Fill the tanks"); }, 3));
  ASSERT_TRUE(game.Tap("Yes"));
  ASSERT_TRUE(game.StepUntil([] { return Player::planes[0]->missingFuel == 0; }, 3));
  EXPECT_EQ(GoldManager::Get(), credits - 12);
  EXPECT_THAT(game.Errors(), testing::IsEmpty());
}

TEST_F(Travel, WormholesLeadToOtherStars) {
  const WormholePtr link = SpaceMap::GetWormholeBetween("S0", "S1");
  // A wormhole may be stored in either direction. If its system A is S1, the end in S0 is location
  // B.
  const bool isEndA = link->system_A_ID == "S0";
  const auto end = SpaceMap::GetStarSystem("S0")->GetLocation(isEndA ? link->location_A_ID : link->location_B_ID);
  Player::spacePosition = end->position;
  const FleetPtr enemies = AddFleet("F1", end->position);
  engine::Ref<engine::SceneObject> wormhole;
  Start([&wormhole] { wormhole = engine::SceneObject::Copy(*engine::Templates::Find(PassageTemplates::kWormhole)); });
  game.Step(2);
  const int before = HitPoints();
  const int credits = GoldManager::Get();
  FlyInto(*wormhole, {0, 0, 1});
  // Whole numbers are compared, so an odd count rounds down: 101 would leave 50.
  EXPECT_EQ(HitPoints(), before / 2);
  EXPECT_EQ(GoldManager::Get(), credits + 300);
  EXPECT_EQ(Player::currentStarSystemID, "S1");
  EXPECT_EQ(Player::spacePosition, Vec3(500, 0, 0));
  EXPECT_EQ(Player::GetTime(), 1);
  EXPECT_TRUE(JumpGateTrigger::ExitedWormhole());
  EXPECT_TRUE(JumpedWormholes::Has(link));
  game.StepSeconds(1.5);
  Player::Init();
  EXPECT_EQ(Player::currentStarSystemID, "S1");
}

TEST_F(Travel, PlayersExploreTheGalaxy) {
  RegisterScenes();
  const WormholePtr link = SpaceMap::GetWormholeBetween("S0", "S1");
  // The reference points into link, which stays alive to the end of the test.
  const std::string& end = link->system_A_ID == "S0" ? link->location_A_ID : link->location_B_ID;
  Player::spacePosition = SpaceMap::GetStarSystem("S0")->GetLocation(end)->position;
  Player::Save();
  game.Start("mission");
  game.StepSeconds(1.5);
  ASSERT_TRUE(TestPilot(game).FlyTo(
      Vec3(0), [] { return Player::currentStarSystemID == "S1"; }, 60));
  ASSERT_TRUE(game.StepUntil([&] { return game.Shows("Welcome to"); }, 5));
  game.StepSeconds(0.5);
  // The same passage as in the test above, but flown by the pilot through the full scenes: half
  // the hull is lost and the 300 credits appear on screen.
  EXPECT_NEAR(PlayerSquadron::GetMaxDamagePercent(), 50, 1);
  EXPECT_TRUE(game.Shows("300"));
  EXPECT_THAT(game.Errors(), testing::IsEmpty());
}

TEST_F(Travel, BadlyDamagedShipsAreLostInUnknownWormholes) {
  const StarSystemPtr home = SpaceMap::GetStarSystem("S0");
  const WormholePtr link = SpaceMap::GetWormholeBetween("S0", "S1");
  Player::spacePosition =
      home->GetLocation(link->system_A_ID == "S0" ? link->location_A_ID : link->location_B_ID)->position;
  engine::Ref<engine::SceneObject> wormhole;
  Start([&wormhole] { wormhole = engine::SceneObject::Copy(*engine::Templates::Find(PassageTemplates::kWormhole)); });
  game.Step(2);
  Hull& hull = *ship->Object().Get<Hull>();
  // Just under half. The passage must take half of the full hull, not of what is left: halving 48
  // percent would leave 24 and the ship would survive.
  hull.SetHP(hull.maxHP * 48 / 100);
  FlyInto(*wormhole, {0, 0, 1});
  // The reference may already be empty when the ship is gone, so it is tested before the hull.
  EXPECT_FALSE(ship && ship->Object().Get<Hull>()->IsAlive());
  EXPECT_EQ(Player::currentStarSystemID, "S0");
}

TEST_F(Travel, JumpsPassTimeAndAreSaved) {
  Start(nullptr);
  Player::spacePosition = {1000, 0, 0};
  const FleetPtr station = AddFleet("SS1", {-2000, 0, 0}, {eShip::station_A_farm});
  const FleetPtr patrol = AddFleet("F1", {-2000, 660, 0});
  // The patrol starts 660 from the station and covers 330 during the jump of 5, which is 66 per
  // unit of time.
  patrol->FlyToFleet("SS1");
  // Set so that the check below can see the jump clear it.
  Mission::startFromHangar = true;
  JumpManager::SetFleet(station);
  JumpManager::Jump(5);
  EXPECT_EQ(Player::GetTime(), 6);
  EXPECT_EQ(Player::spacePosition, Vec3(-2000, 0, 0));
  EXPECT_NEAR(patrol->position.y, 330, 0.01f);
  EXPECT_FALSE(Mission::startFromHangar);
  game.StepSeconds(1.5);
  Player::Init();
  EXPECT_EQ(Player::GetTime(), 6);
  EXPECT_EQ(FleetManager::GetFleetByID("F1")->position.y, 330);
}

}  // namespace
}  // namespace game
