// Whatever the player does, at whatever moment of a fight: the game goes on, and the save is one to go on from.
#include "app/App.h"
#include "combat/hulls/Hull.h"
#include "combat/squadrons/Squadron.h"
#include "combat/weapons/Missile.h"
#include "core/ErrorsOf.h"
#include "mission/Battlefield.h"
#include "mission/control/Mission.h"
#include "mission/control/MissionGenerator.h"
#include "mission/dialogue/Dialogue.h"
#include "scene/Scenes.h"
#include "scene/Time.h"
#include "universe/docking/DockingTrigger.h"
#include "universe/travel/JumpManager.h"
#include "universe/travel/Pirates.h"

namespace game {
namespace {

// The name becomes half of a test's name, so it may hold only letters, digits and underscores.
struct FightEvent {
  const char* name;
  void (*happen)(engine::GameDriver&);
};

// GoogleTest finds this by its name and signature, and prints the event's name in place of the raw
// bytes of the struct.
void PrintTo(const FightEvent& event, std::ostream* out) {
  *out << event.name;
}

// One missile of each of three kinds starts 700 along the world's z axis from the ship, turned
// half round so that it heads back, with the ship handed over as well.
void FireAtTheFlownShip(engine::GameDriver&) {
  SceneObject& ship = PlayerSquadron::GetPlaneBody()->Object();
  for (const eMissile type : {eMissile::med_missile_cluster, eMissile::small_missile_auto_aim, eMissile::AI_rocket})
    Missile::Setup(type, ship.Place().Position() + Vec3(0, 0, 700), engine::FromEuler({0, 180, 0}), Vec3(0),
                   eParty::enemy, nullptr, &ship, nullptr);
}

// Wipes out the raiders now flying and waits until exactly one flies again, so the deed that
// follows falls into the arrival of the next wave.
void AwaitTheNextWave(engine::GameDriver& game) {
  const Ref<Squadron> raiders = MissionGenerator::tasks.back().squadron;
  raiders->Eliminate();
  EXPECT_TRUE(game.StepUntil([&] { return raiders->GetFlyingCount() == 1; }));
}

// The fleet at P4_o has to be set before the jump, as it is the target. The battlefield lies at
// P3_o by default, so the jump stays within the system.
void JumpAway(engine::GameDriver&) {
  Pirates::DontIntercept();
  JumpManager::SetFleet(FleetManager::GetTmpFleet(*SpaceMap::GetCurrentStarSystem()->GetLocation("P4_o")));
  JumpManager::Jump(1);
}

void DockAtOnce(engine::GameDriver&) {
  DockingTrigger::instance->DockNow();
}

void PauseAndGoOn(engine::GameDriver& game) {
  game.Tap("hud/menu");
  game.StepSeconds(3);
  game.Tap("Continue");
}

void LookAway(engine::GameDriver& game) {
  engine::App::TellFocus(false);
  game.StepSeconds(3);
  engine::App::TellFocus(true);
}

// The message is left open for three seconds before it is answered, so the fight has time to go
// wrong behind it.
void ReadSlowly(engine::GameDriver& game) {
  Dialogue::Show("A word with you");
  game.StepSeconds(3);
  game.Tap("OK");
}

void QuitToTheMenu(engine::GameDriver& game) {
  game.Tap("hud/menu");
  game.StepSeconds(0.5);
  game.Tap("Main menu");
  EXPECT_TRUE(game.StepUntil([] { return engine::Scenes::Current() == SceneName::menu; }));
}

// Three moments and six deeds combine to 18 tests.
constexpr FightEvent kMoments[] = {{"missiles", FireAtTheFlownShip},
                                   {"wave", AwaitTheNextWave},
                                   {"loss", [](engine::GameDriver&) { PlayerSquadron::DestroyPlayerShip(); }}};
constexpr FightEvent kDeeds[] = {{"jump", JumpAway},  {"dock", DockAtOnce},     {"pause", PauseAndGoOn},
                                 {"focus", LookAway}, {"dialogue", ReadSlowly}, {"quit", QuitToTheMenu}};

class BadMoments : public testing::TestWithParam<std::tuple<FightEvent, FightEvent>> {};

// The deed follows the moment without a frame between them, unless the moment itself takes steps.
// Afterwards the running game must be usable, and then the save is loaded to see what was kept.
TEST_P(BadMoments, LoseAndBreakNothing) {
  const auto [moment, deed] = GetParam();
  Battlefield field({eShip::P_fighter_C, eShip::P_fighter_A});
  engine::GameDriver& game = field.game;
  field.AddFleet("Home", eNation::player, {{eShip::station_A_landing_hangar, 1}});
  field.AddFleet("Raiders", eNation::pirates, {{eShip::CI_fighter, 6}});
  field.Start();
  game.StepSeconds(5);
  moment.happen(game);
  deed.happen(game);
  game.StepSeconds(3.5);
  // Some pairs cost the player the ship and others do not, so the way back through "Try again" is
  // taken only where it is needed.
  if (Mission::IsShipLost()) {
    game.Tap("Try again");
    game.StepSeconds(1.1);
    game.TapAt({100, 100});  // the hint is known
    game.StepSeconds(0.5);
  }
  // A pause or dialogue must not leave time standing still.
  EXPECT_EQ(engine::Time::Scale(), 1);
  EXPECT_FALSE(Mission::IsShipLost());
  // The fire button must exist exactly while the flight scene is the current one.
  EXPECT_EQ(game.Find("ShootPlasma") != nullptr, engine::Scenes::Current() == SceneName::mission);

  game.Start(SceneName::mission);  // from the save
  EXPECT_EQ(Player::GetPlanesCount(), 2);
  // Losses last only if the player left by jump or dock after the wave: four of the six raiders
  // are gone and 2 remain. After "quit" the save from the start still holds, with all 6.
  const bool hasLeftAfterLosses =
      moment.happen == AwaitTheNextWave && (deed.happen == JumpAway || deed.happen == DockAtOnce);
  EXPECT_EQ(FleetManager::GetFleetByID("Raiders")->GetSize(), hasLeftAfterLosses ? 2 : 6);
  EXPECT_THAT(ErrorsOf(game), testing::IsEmpty());
}

INSTANTIATE_TEST_SUITE_P(All, BadMoments, testing::Combine(testing::ValuesIn(kMoments), testing::ValuesIn(kDeeds)),
                         [](const auto& info) {
                           // Gives names such as missiles_jump, which can be used in a test
                           // filter.
                           return fmt::format("{}_{}", std::get<0>(info.param).name, std::get<1>(info.param).name);
                         });

}  // namespace
}  // namespace game
