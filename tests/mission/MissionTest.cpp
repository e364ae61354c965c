/*
 * Plays missions from launch to landing and checks what the player sees and what survives in the
 * save. A typical test builds a Battlefield, adds fleets, calls Start, advances time with
 * StepSeconds or StepUntil, and then reads the displayed text, fleet sizes and ship damage. Setup
 * that the launch has to find, such as fleets, cargo or a tutorial step, comes before Start.
 * Fleets, player and mission are reached through statics, so tests that loop over several battles
 * wrap each one in InOwnProcess to keep one battle's state out of the next.
 */
#include "OwnProcess.h"
#include "app/App.h"
#include "audio/Audio.h"
#include "audio/AudioSource.h"
#include "combat/hulls/Hull.h"
#include "combat/hulls/HullManager.h"
#include "combat/squadrons/Squadron.h"
#include "combat/weapons/Weapons.h"
#include "core/ErrorsOf.h"
#include "economy/hangar/ReloadAmmo.h"
#include "economy/hangar/RepairAll.h"
#include "economy/trade/GoldManager.h"
#include "economy/trade/Shop.h"
#include "flight/hud/Tutorial.h"
#include "flight/pilot/PlaneCamera.h"
#include "flight/ship/PlaneSmoke.h"
#include "graphics/Renderer.h"
#include "graphics/Text3D.h"
#include "logic/actions/story/ActionsWithoutValues.h"
#include "logic/campaigns/Campaign.h"
#include "logic/runtime/LogicCondition.h"
#include "mission/Battlefield.h"
#include "mission/TestPilot.h"
#include "mission/control/Mission.h"
#include "mission/control/MissionGenerator.h"
#include "mission/dialogue/Dialogue.h"
#include "mission/effects/FX_Effect.h"
#include "mission/effects/Sprites.h"
#include "quests/story/QuestLog.h"
#include "scene/Scenes.h"
#include "scene/Time.h"
#include "state/player/PlayerCargoHelper.h"
#include "state/player/PlayerShip.h"
#include "state/player/ProtectFleet.h"
#include "ui/game/Message.h"
#include "universe/SmallGalaxy.h"
#include "universe/docking/DockingTrigger.h"
#include "universe/travel/JumpGateTrigger.h"
#include "universe/travel/JumpGates.h"
#include "universe/travel/JumpManager.h"
#include "universe/travel/Pirates.h"

namespace game {
namespace {

using testing::IsEmpty;

// A fleet that cannot be found counts as 0, so an expected size of 0 holds both for an emptied
// fleet and for one that was removed.
int SizeOf(const char* fleet) {
  const FleetPtr found = FleetManager::GetFleetByID(fleet);
  return found ? found->GetSize() : 0;
}

// The fleet must exist, because the result of the lookup is dereferenced unchecked. In flight, one
// call takes only the ships that have arrived: of five raiders one target is left, so winning that
// battle takes a second call.
void Explode(const char* fleet) {
  FleetManager::GetFleetByID(fleet)->DestroyShips();
}

bool IsDocked() {
  return engine::Scenes::Current() == SceneName::base;
}

// Until another flight has begun.
bool WaitForNextFlight(engine::GameDriver& game) {
  // Remembers the mission that runs at the moment of the call. The wait ends when this reference
  // has become null and a plane exists; looking for a plane alone could succeed at once, with the
  // one from the old flight. Call it right after the tap or jump that ends the flight, while the
  // old mission is still there.
  const Ref<Mission> present = Mission::instance;
  return game.StepUntil([&] { return !present && PlayerSquadron::GetPlaneBody(); });
}

// Walks outwards from Mars to pin down the borders between the zones. A border value belongs to
// the farther zone: 49 is still orbit, while 50 is already hi_orbit.
TEST(Mission, ChoosesThePlaceByWhereThePlayerIs) {
  const StarSystemPtr star = BuildSmallGalaxy();
  AddPlace(*star, "Mars", 2000, 180, eLocation::surface_mars, eSpaceLocationIcon::mars);
  // Shifts the place along z only, so the second argument is exactly the distance from it.
  const auto at = [&](const char* place, float aside) {
    return star->GetLocation(place)->position + Vec3(0, 0, aside);
  };
  const struct {
    Vec3 position;
    eLocation kind;
    bool hasAtmosphere;
  } kCases[] = {{at("Mars", 49), eLocation::orbit, true},        {at("Mars", 50), eLocation::hi_orbit, true},
                {at("Mars", 100), eLocation::space_close, true}, {at("Mars", 400), eLocation::space, true},
                {at("wS1", 0), eLocation::space, false},         {at("Mars", 60000), eLocation::space, false},
                {at("P3_o", 1), eLocation::orbit, false},        {at("Mars", 1), eLocation::surface_mars, true}};
  for (const auto& c : kCases) {
    Player::spacePosition = c.position;
    // The row is a reference into the array, so subtracting the array's start gives its index,
    // which names the failing case.
    EXPECT_EQ(Mission::FindSite().kind, c.kind) << &c - kCases;
    EXPECT_EQ(Mission::FindSite().hasAtmosphere, c.hasAtmosphere) << &c - kCases;
  }
  // With a fleet stationed at Mars, a position 10 units off has to count as the surface, not as
  // orbit.
  Player::spacePosition = at("Mars", 10);
  FleetManager::Add(std::make_shared<Fleet>("Base", "Mars", eFleetState::known, true));
  EXPECT_EQ(Mission::FindSite().kind, eLocation::surface_mars);
}

// Fights five raiders in two waves, then loads the mission again to see that both the victory and
// the damage were saved.
TEST(Mission, IsWonAfterTheLastWaveAndSaved) {
  Battlefield field({eShip::P_fighter_A, eShip::P_interceptor_A});
  field.AddFleet("Raiders", eNation::pirates, {{eShip::CI_interceptor, 5}});
  // The second ship is made the default, so the interceptor must be the one flown although the
  // fighter comes first in the list.
  Player::SetDefaultPlane(Player::planes[1]);
  QuestLog::Add("goal", "Come home");
  field.Start();
  EXPECT_EQ(PlayerSquadron::GetPlaneBody()->GetPlayerPlane()->shipID, eShip::P_interceptor_A);
  EXPECT_EQ(PlayerSquadron::GetShipsCount(), 2);
  field.game.StepSeconds(4);
  EXPECT_TRUE(field.game.Shows("Come home") && field.game.Shows("Targets left: 5") &&
              Mission::AreInterceptorsPresent());
  // Four of the five are in the air by now. Their loss brings the count to 1, and the last raider
  // comes as a wave of its own.
  Explode("Raiders");
  field.game.StepSeconds(4);
  EXPECT_TRUE(field.game.Shows("Targets left: 1"));
  QuestLog::Add("detour", "Look out");
  EXPECT_TRUE(field.game.Shows("Look out") && field.game.Shows("Targets left: 1"));  // the count does not blink
  // The kills of the first wave have not reached the fleet yet: it keeps its old size while the
  // fight goes on, so only the display knows that one is left.
  EXPECT_EQ(SizeOf("Raiders"), 5);
  // An odd value that serves as a mark: finding 33 again after loading proves that the hull was
  // saved with the victory.
  PlayerSquadron::GetPlayerShipHull()->SetHP(33);
  Explode("Raiders");
  // The target count has to vanish within 2.1 seconds of the last kill, while the quest line
  // stays.
  EXPECT_TRUE(field.game.StepUntil([&] { return !field.game.Shows("Targets left"); }, 2.1));
  EXPECT_TRUE(field.game.Shows("Come home"));
  EXPECT_FALSE(Mission::IsAnyEnemyAlive());

  field.game.Start(SceneName::mission);  // from the save
  field.game.StepSeconds(1);
  EXPECT_EQ(SizeOf("Raiders"), 0);
  EXPECT_EQ(PlayerSquadron::GetPlayerShipHull()->GetHP(), 33);
  EXPECT_THAT(ErrorsOf(field.game), IsEmpty());
}

// Leaves for the main menu one step after the last kill, so the victory has to be recorded on the
// way out and not only by a later check. A small and a capital ship are both tried.
TEST(Mission, IsWonHoweverSoonThePlayerLeaves) {
  for (const eShip ship : {eShip::CI_fighter, eShip::destroyer})
    InOwnProcess([ship] {
      // Old saves go before the battlefield is built, so what is loaded after the main menu comes
      // from this run.
      Player::DeleteAllSaves(false);
      Battlefield field({eShip::P_fighter_A}, "P4_surface");
      field.AddFleet("Raiders", eNation::pirates, {{ship, 1}});
      field.Start();
      // Establishes the kind of site while the raiders are still there; the last expectation
      // demands the same after their fleet is gone.
      ASSERT_EQ(Mission::FindSite().kind, eLocation::surface_mars);
      field.game.StepSeconds(7.3);  // between two judgements
      Explode("Raiders");
      field.game.Step();
      field.game.Tap("hud/menu");
      field.game.Tap("Main menu");
      ASSERT_TRUE(field.game.StepUntil([] { return engine::Scenes::Current() == SceneName::menu; }));
      field.game.Start(SceneName::mission);
      EXPECT_EQ(SizeOf("Raiders"), 0) << engine::NameOf(ship);
      EXPECT_EQ(Mission::FindSite().kind, eLocation::surface_mars) << "though nobody is there any more";
    });
}

// The expression allows exactly one line break between the end of the score and the target count.
// The score is part of the text because the campaign's leaderboard is switched on before the
// start.
TEST(Mission, WritesScoreAndTargetsWithoutABlankLineBetween) {
  Battlefield field;
  field.AddFleet("Raiders", eNation::pirates, {{eShip::CI_fighter, 1}});
  Campaign::GetCurrent()->useLeaderboard = true;
  field.Start();
  field.game.StepSeconds(4);
  EXPECT_THAT(Mission::instance->goalText->text, testing::ContainsRegex("Score: [0-9]+</b>\nTargets left"));
}

// Destroys the protected ships and the last enemies in the same step, so that the conditions for
// defeat and victory are met together. Defeat has to win.
TEST(Mission, FailsWithThoseWhoWereToBeProtected) {
  Battlefield field;
  field.AddFleet("Convoy", eNation::concordia, {{eShip::CI_bomber, 2}});
  field.AddFleet("Raiders", eNation::pirates, {{eShip::CI_fighter, 1}});
  ProtectFleet::Add("Convoy");
  field.Start();
  field.game.StepSeconds(4);
  Explode("Convoy");
  Explode("Raiders");  // the failure counts
  ASSERT_TRUE(field.game.StepUntil([&] { return field.game.Shows("You were here to protect"); }, 4));
  // Escape must not get the player past the defeat: time has to stand still afterwards, with the
  // button for another try still there.
  field.game.PressKey(engine::Key::escape);
  field.game.StepSeconds(1);
  EXPECT_EQ(engine::Time::Scale(), 0);
  field.game.Tap("Try again");
  ASSERT_TRUE(WaitForNextFlight(field.game));
  // Two bombers and one fighter make 3, so the new attempt has brought back both fleets, not just
  // the protected one.
  EXPECT_EQ(SizeOf("Convoy") + SizeOf("Raiders"), 3);
  EXPECT_THAT(ErrorsOf(field.game), IsEmpty());
}

// In the second before the game is over, the display still works and the last enemy may still die.
TEST(Mission, SavesNothingOnceTheFlownShipIsLost) {
  // Three things that would normally settle or leave a flight: winning, docking and jumping. Each
  // is done right after the flown ship is destroyed, and none may keep the loss or the victory.
  const std::pair<const char*, std::function<void()>> kLastActs[] = {
      {"victory", [] { Explode("Raiders"); }},
      {"docking", [] { DockingTrigger::instance->DockNow(); }},
      {"jump", [] {
         JumpManager::SetFleet(FleetManager::GetFleetByID("Home"));
         JumpManager::Jump(1);
       }}};
  for (const auto& [name, act] : kLastActs)
    InOwnProcess([&, what = name, lastAct = act] {
      Player::DeleteAllSaves(false);
      Battlefield field;
      field.AddFleet("Home", eNation::player, {{eShip::carrier, 1}});
      field.AddFleet("Raiders", eNation::pirates, {{eShip::CI_fighter, 1}});
      field.Start();
      field.game.StepSeconds(6.6);
      // The order matters: the ship has to be lost first, so that the act falls into the time
      // before the defeat is announced.
      PlayerSquadron::DestroyPlayerShip();
      lastAct();
      ASSERT_TRUE(field.game.StepUntil([&] { return field.game.Shows("Your ship is gone"); }, 5)) << what;
      field.game.StepSeconds(0.5);
      field.game.Tap("Try again");
      ASSERT_TRUE(WaitForNextFlight(field.game)) << what;
      // An undamaged squadron and a raider that is back show that the new attempt starts from the
      // state before the fight, whatever the last act was.
      EXPECT_EQ(PlayerSquadron::GetMaxDamagePercent(), 0) << what;
      EXPECT_EQ(SizeOf("Raiders"), 1) << what;
    });
}

TEST(Mission, KeepsTheLossesOfAFightThatIsLeftWhileAWaveArrives) {
  Battlefield field;
  field.AddFleet("Raiders", eNation::pirates, {{eShip::CI_fighter, 9}});
  field.Start();
  // Tasks exist once the mission has started. The squadron is kept here because its flying count,
  // unlike the size of the fleet, shows the moment when the next wave begins to arrive.
  const Ref<Squadron> raiders = MissionGenerator::tasks[0].squadron;
  field.game.StepSeconds(4);
  Explode("Raiders");
  // One ship in the air means that the second wave has only begun to arrive, which is the awkward
  // moment to leave.
  ASSERT_TRUE(field.game.StepUntil([&] { return raiders->GetFlyingCount() == 1; }));
  // Has to come before the jump, so that the flight at P4_o has no enemies, as is checked below.
  Pirates::DontIntercept();
  JumpManager::SetFleet(FleetManager::GetTmpFleet(*SpaceMap::GetCurrentStarSystem()->GetLocation("P4_o")));
  JumpManager::Jump(1);
  ASSERT_TRUE(WaitForNextFlight(field.game));
  // Nine raiders less the four of the first wave. The ships that were just arriving are not lost,
  // whether they were already flying or not.
  EXPECT_EQ(SizeOf("Raiders"), 5);
  EXPECT_FALSE(Mission::IsAnyEnemyAlive());
  EXPECT_THAT(ErrorsOf(field.game), IsEmpty());
}

// One huge fleet and 200 tiny ones together make 10,000 + 200 * 2 = 10,400 targets, while only 64
// ships may fly at once. The limit has to hold for the sum over the squadrons, not for each one.
TEST(Mission, BringsInNoMoreThanASceneHolds) {
  Battlefield field;
  field.AddFleet("Swarm", eNation::pirates, {{eShip::CI_fighter, 10'000}});
  for (int i = 0; i < 200; ++i)
    field.AddFleet(fmt::format("Raiders {}", i), eNation::pirates, {{eShip::CI_fighter, 2}});
  field.Start();
  const auto countFlying = [] {
    int flying = 0;
    for (const Task& task : MissionGenerator::tasks) flying += task.squadron->GetFlyingCount();
    return flying;
  };
  field.game.StepSeconds(3.6);
  EXPECT_EQ(Mission::GetTargetsCount(), 10'400);
  EXPECT_EQ(countFlying(), 64);
  // Removes only the ships that are flying, since the count falls by 64. Their places have to be
  // filled again within 3.2 seconds.
  for (const Task& task : MissionGenerator::tasks) task.squadron->Eliminate();
  field.game.StepSeconds(3.2);
  EXPECT_EQ(Mission::GetTargetsCount(), 10'400 - 64);
  EXPECT_EQ(countFlying(), 64);
  EXPECT_THAT(ErrorsOf(field.game), IsEmpty());
}

TEST(Mission, StandsStillBehindItsWindows) {
  Battlefield field;
  field.Start();
  engine::GameDriver& game = field.game;
  game.StepSeconds(3);
  // Each row is a path of controls that starts in flight and ends there again. In the second, the
  // first Close leaves the settings and the other one leaves the menu.
  const std::vector<std::vector<const char*>> kWays = {
      {"hud/menu", "Continue"}, {"hud/menu", "Settings", "Close", "Close"}, {"hud/map", "window/back"}};
  for (const auto& way : kWays) {
    for (const char* control : way) {
      // Compares pointers, not texts. That works because the first control is the very pointer
      // stored at the front. Before that tap the game runs and shows its buttons; before each
      // later one a window is open and time stands still.
      EXPECT_EQ(engine::Time::Scale(), control == way.front() ? 1 : 0) << control;
      EXPECT_EQ(game.Find("hud/menu") != nullptr, control == way.front()) << control;
      game.Tap(control);
      game.StepSeconds(0.5);
    }
  }
  EXPECT_EQ(engine::Time::Scale(), 1);
  game.Tap("hud/menu");
  game.StepSeconds(0.5);
  game.Tap("Main menu");
  EXPECT_TRUE(game.StepUntil([] { return engine::Scenes::Current() == SceneName::menu; }));
  EXPECT_THAT(ErrorsOf(game), IsEmpty());
}

TEST(Mission, DrawsTheLockOverCloudsAndFire) {
  Battlefield field;
  field.Start();
  const auto parts = SceneObject::Find("CrosshairAim")->GetAllBelow<engine::Renderer>(engine::Search::all);
  // Without this, a search that finds no parts would let the loop below pass without checking
  // anything.
  ASSERT_FALSE(parts.empty());
  for (const engine::Renderer* part : parts) EXPECT_GT(part->GetMaterial()->Queue(), Sprites::Light()->Queue());
}

TEST(Mission, IsHeardFromBehindTheFlownShip) {
  Battlefield field;
  field.Start();
  field.game.StepSeconds(3);
  const auto* hum = PlayerSquadron::GetPlaneBody()->Object().GetBelow<engine::AudioSource>();
  ASSERT_TRUE(hum && hum->IsPlaying());
  // The distance below says something about hearing only if the listener is the camera, hence the
  // assertion first. The camera flies behind the ship and must stay within the full range of its
  // engine hum.
  ASSERT_EQ(engine::Audio::Listener(), PlaneCamera::t.Get());
  EXPECT_LT(glm::distance(PlaneCamera::t->Place().Position(), hum->Place().Position()), hum->fullRange);
}

// Flies a ship into the hangar of each kind of host and out again. The approach may take 90
// seconds at most.
TEST(Mission, EndsInTheMouthOfAHangar) {
  for (const eShip host : {eShip::carrier, eShip::station_A_landing_hangar, eShip::station_B_landing_hangar,
                           eShip::station_G_landing_hangar})
    InOwnProcess([host] {
      Player::DeleteAllSaves(false);
      Battlefield field;
      field.AddFleet("Home", eNation::player, {{host, 1}});
      field.Start();
      ASSERT_TRUE(field.game.StepUntil(DockingTrigger::IsDockingAllowed)) << engine::NameOf(host);
      ASSERT_TRUE(TestPilot(field.game).FlyInto(DockingTrigger::instance->Place(), IsDocked, 90))
          << engine::NameOf(host);
      EXPECT_EQ(Player::dockFleetID, "Home");

      field.game.StepSeconds(1.5);
      field.game.Tap("Undock");
      field.game.StepSeconds(0.5);
      field.game.Tap("Yes");
      // The base scene has to be gone and a plane has to exist, because the next line reads the
      // plane's position.
      ASSERT_TRUE(field.game.StepUntil([] { return !IsDocked() && PlayerSquadron::GetPlaneBody(); }));
      EXPECT_LT(glm::distance(PlayerSquadron::Pos(), DockingTrigger::instance->Place().Position()), 300);
      // Long enough to notice a ship that drifts back into the docking trigger or scrapes along
      // the hangar after its launch.
      field.game.StepSeconds(12);
      EXPECT_FALSE(IsDocked());
      EXPECT_EQ(PlayerSquadron::GetMaxDamagePercent(), 0) << engine::NameOf(host);
    });
}

// What a story does to ships in the air must last longer than until the next jump.
TEST(Mission, ShipsInTheAirAreRepairedAndUnloadedByTheStory) {
  Battlefield field;
  PlayerShip& ship = *Player::AddShip(eShip::P_trasporter_A);
  ship.FixCargoSaveString();
  // The shop is a working copy of the hold. The added goods reach the ship only when the save
  // string is written back, and that has to happen before the flight starts.
  Shop hold(ship.cargoSaveString, true);
  hold.Add(eWare::medicines, 7);
  ship.cargoSaveString = hold.GetSaveString();
  field.Start();
  field.game.StepSeconds(1);
  const PlaneBody& flown = *PlayerSquadron::GetPlaneBody();
  flown.hull->HitNoArmor(0.7f * float(flown.hull->maxHP));
  flown.smoke->Smoke1();
  // Smoke is recognised by an effect below the plane's object. The lambda looks again at each
  // call, so the same check serves before and after the repair.
  const auto smokes = [&flown] { return flown.Object().GetBelow<FX_Effect>() != nullptr; };
  EXPECT_TRUE(smokes());
  RepairAll::RepairAllForFree();
  EXPECT_FALSE(smokes());
  // Clears the dialogue before the ammunition is refilled, so that the text awaited next is not
  // held up by an earlier one.
  Dialogue::Close();
  flown.weapons->GetFirstCannon(eFireButtonType::kinetic, false)->SetMissingAmmo(7);
  ReloadAmmo::ReloadAllForFree();
  EXPECT_TRUE(field.game.StepUntil([&field] { return field.game.Shows("racks are full"); }, 1));
  PlayerCargoHelper::RemoveWare(eWare::medicines, 5);
  EXPECT_EQ(PlayerSquadron::GetMaxDamagePercent(), 0);
  // Writes the state of the flying ship back to the player's data. The count must still be 7 - 5 =
  // 2 afterwards; a ship that had kept its old cargo in the air would bring the 7 back.
  PlayerSquadron::SaveAmmoAndHP();
  EXPECT_EQ(PlayerCargoHelper::GetWareCount(eWare::medicines), 2);
}

// Ships keep the mark of the station that they left until they jump.
TEST(Mission, TheStoryServesShipsThatHaveJustUndocked) {
  Battlefield field;
  field.AddFleet("Home", eNation::player, {{eShip::station_A_landing_hangar, 1}});
  // Docking and undocking before the start gives the ships the mark of the station, the state in
  // which the story's service has to reach them nonetheless.
  Player::DockToFleetID("Home");
  Player::Undock();
  field.Start();
  field.game.StepSeconds(1);
  PlayerSquadron::DamageAllFlyingShips(50);
  // The damage is done to the flying ships and then saved, whereas the missing fuel is set
  // directly on the player's plane. The conditions have to notice both, and one action has to
  // remedy both.
  PlayerSquadron::SaveAmmoAndHP();
  Player::planes[0]->missingFuel = 50;
  for (const auto need : {LogicCondition::eCondition::needRepair, LogicCondition::eCondition::needRefuel}) {
    LogicCondition condition;
    condition.condition = need;
    EXPECT_TRUE(condition.Check()) << engine::NameOf(need);
  }
  LogicAction::Create(A_SetupAllFull::StaticKind())->LogicAction_Execute();
  EXPECT_EQ(PlayerSquadron::GetMaxDamagePercent(), 0);
  EXPECT_EQ(Player::planes[0]->missingFuel, 0);
}

// Turns the gate's offer down, returns, accepts and flies through. The refusal must not be final,
// and the passage has to lead to the other end of the wormhole.
TEST(Mission, LeadsThroughAGateThatWasPaidFor) {
  Battlefield field;
  // A copy, so both ends can still be compared after the player has changed systems.
  const Wormhole way = *SpaceMap::GetWormholesList().front();
  field.MoveTo(way.system_A_ID, way.location_A_ID);
  field.AddFleet("Gate", eNation::concordia, {{eShip::jumpGate, 1}});
  JumpGates::Add(std::make_shared<JumpGate>("Gate", 100, 100, 0));
  GoldManager::Add(100);
  field.Start();
  ASSERT_TRUE(field.game.StepUntil([&] { return field.game.Find("No") != nullptr; }));
  field.game.Tap("No");
  ASSERT_TRUE(field.game.StepUntil([&] { return field.game.Shows("we will ask again"); }, 1));
  Dialogue::Close();
  // Jumps to the gate where the player already is. This begins a new flight there, in which the
  // question has to be asked again.
  JumpManager::SetFleet(FleetManager::GetFleetByID("Gate"));
  JumpManager::Jump(1);
  ASSERT_TRUE(WaitForNextFlight(field.game));
  ASSERT_TRUE(field.game.StepUntil([&] { return field.game.Find("Yes") != nullptr; }));
  field.game.Tap("Yes");
  // Success is measured by the star system alone, which may change before the next flight is
  // ready; hence the separate wait after it.
  const auto hasLeft = [&way] { return Player::currentStarSystemID != way.system_A_ID; };
  ASSERT_TRUE(TestPilot(field.game).FlyInto(JumpGateTrigger::instance->Place(), hasLeft, 90));
  ASSERT_TRUE(WaitForNextFlight(field.game));
  EXPECT_EQ(Player::currentStarSystemID, way.system_B_ID);
  EXPECT_EQ(PlayerSquadron::GetMaxDamagePercent(), 0);
  EXPECT_THAT(ErrorsOf(field.game), IsEmpty());
}

TEST(Mission, WaitsForAPlayerWhoHasLeftDuringTheLoading) {
  Battlefield field;
  field.Start();
  // Focus is taken away before the scene is started, so the pause has to be in force when loading
  // ends, not only when focus is lost in flight.
  engine::App::TellFocus(false);
  field.game.Start(SceneName::mission);
  field.game.StepSeconds(5);
  EXPECT_EQ(engine::Time::Scale(), 0);
  engine::App::TellFocus(true);
  // No step lies between the return of focus and this check: time has to run again at once.
  EXPECT_EQ(engine::Time::Scale(), 1);
}

TEST(Mission, TheLessonOnLockingPointsAtTheButtonThatItNames) {
  Battlefield field;
  field.AddFleet("Raider", eNation::pirates, {{eShip::CI_fighter, 1}});
  // Set before the start, so the flight begins with this lesson.
  Tutorial::SetStep(eTutorial::lockFighter);
  field.Start();
  const PlaneBody& ship = *PlayerSquadron::GetPlaneBody();
  Ref<Hull> raider;
  ASSERT_TRUE(field.game.StepUntil([&] {
    // Stored outside the lambda because the second half of the test moves the same raider. The
    // wait goes on until there is both an enemy and the instruction.
    raider = HullManager::GetNearestEnemyAirHull(ship.hull.Get());
    return raider && field.game.Shows("Hold Aim");
  }));
  const Tutorial& lesson = *SceneObject::FindFirst<Tutorial>();
  // A ring can be hidden by its object or by its renderer, so both have to be on for it to count
  // as seen.
  const auto isSeen = [](const Ref<SceneObject>& ring) {
    return ring->IsActive() && ring->GetBelow<engine::Renderer>()->IsEnabled();
  };
  field.game.StepSeconds(0.2);
  EXPECT_TRUE(isSeen(lesson.aimRing) && !isSeen(lesson.boostRing));
  EXPECT_TRUE(field.game.StepUntil([&] {
    // Puts the raider 600 units behind the flown ship before each check, since both keep moving.
    // With the enemy there, the lesson has to ask for boost and move its ring to that button.
    raider->Place().SetPosition(ship.Place().PointToWorld({0, 0, -600}));
    return field.game.Shows("Hold Boost");
  }));
  field.game.StepSeconds(0.2);
  EXPECT_TRUE(isSeen(lesson.boostRing) && !isSeen(lesson.aimRing));
}

TEST(Mission, PointsAtTheMapUntilThatIsOpened) {
  Battlefield field;
  field.Start();
  field.game.StepSeconds(1);
  Message::ShowMapTutorial();
  field.game.Step(2);
  EXPECT_TRUE(field.game.Shows("The star map shows"));
  field.game.Tap("hud/map");
  field.game.StepSeconds(0.5);
  ASSERT_TRUE(field.game.Tap("window/back"));
  field.game.StepSeconds(0.5);
  // The map button has to be back as well; otherwise the hint might be missing only because the
  // map still covers the display.
  EXPECT_TRUE(field.game.Find("hud/map") && !field.game.Shows("The star map shows"));
}

}  // namespace
}  // namespace game
