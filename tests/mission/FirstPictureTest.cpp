// What a player sees while a fight begins.
#include "combat/hulls/HullManager.h"
#include "combat/targeting/ButtonMarks.h"
#include "flight/pilot/PlaneCamera.h"
#include "flight/ship/PlaneBody.h"
#include "graphics/Camera.h"
#include "graphics/MeshRenderer.h"
#include "graphics/Screen.h"
#include "logic/actions/story/ActionsWithoutValues.h"
#include "logic/actions/trade/A_AddGold.h"
#include "mission/Battlefield.h"
#include "mission/control/Mission.h"
#include "mission/dialogue/Dialogue.h"
#include "state/player/PlayerShip.h"

namespace game {
namespace {

// Checks what stands in the picture, and which words come first, while a fight begins. Two tests
// start the real mission with a fresh save and wait for its opening words; the others build a
// small Battlefield to try the order of messages, the heading after undocking and the marks on
// buttons. Places are turned into pixels, and back, through this camera, so a flight must be
// running before it is used.
const Camera& Eye() {
  return *PlaneCamera::t->Get<Camera>();
}

// Enemies in the picture, above a height in pixels.
int EnemiesInSight(float above) {
  int count = 0;
  for (const Hull* hull : SceneObject::FindAll<Hull>()) {
    const Vec3 pixel = Eye().WorldToScreen(hull->Place().Position());
    // Places behind the camera can also fall on pixels within the screen, so the depth must be
    // positive. Heights grow upwards: above is the lower edge of the strip that counts.
    count += hull->party == eParty::enemy && pixel.z > 0 && pixel.x > 0 && pixel.x < float(engine::Screen::Width()) &&
             pixel.y > above && pixel.y < float(engine::Screen::Height());
  }
  return count;
}

TEST(FirstPicture, ShowsTheRaidersOfWhomTheFirstWordsSpeak) {
  RegisterScenes();
  engine::GameDriver game;
  Player::DeleteAllSaves(false);
  MUI_data::Init();
  game.Start(SceneName::mission);
  ASSERT_TRUE(game.StepUntil(Dialogue::IsVisible));
  game.StepSeconds(0.5);
  ASSERT_TRUE(game.Shows("Those three lights outside are raiders"));
  const engine::Bounds box = Dialogue::instance->panelPortrait->GetBelow<engine::Renderer>()->WorldBounds();
  // World heights from -5 to 5 fill the screen. A box whose top is at -1 gives -0.1 + 0.5 = 0.4 of
  // the height, which is under the limit of 0.45.
  const float top = (box.max.y / 10 + 0.5f) * float(engine::Screen::Height());
  EXPECT_LT(top, 0.45f * float(engine::Screen::Height()));
  // Looks six times, at 0, 3, 6, 9, 12 and 15 seconds, as the step comes after each look.
  for (int seconds = 0; seconds < 18; seconds += 3, game.StepSeconds(3)) EXPECT_EQ(EnemiesInSight(top), 3) << seconds;
}

TEST(FirstPicture, FirstWordsWaitForTheRaidersAndNothingElseForThem) {
  RegisterScenes();
  engine::GameDriver game;
  Player::DeleteAllSaves(false);
  MUI_data::Init();
  game.Start(SceneName::mission);
  // Tap fails while the button is not there yet, so it is tried again in each step until the menu
  // opens.
  ASSERT_TRUE(game.StepUntil([&game] { return game.Tap("hud/menu"); }));
  EXPECT_FALSE(game.StepUntil(Dialogue::IsVisible, 6));
  // Fuel has to be missing for the refuelling to have something to report.
  Player::planes[0]->missingFuel = 50;
  LogicAction::Create(A_RefuelAll::StaticKind())->LogicAction_Execute();
  // Shown directly, this text must open although the menu still holds back the opening words.
  Dialogue::Show("An answer");
  game.Step(2);
  EXPECT_TRUE(game.Shows("An answer"));
  Dialogue::Close();
  game.Tap("Continue");
  ASSERT_TRUE(game.StepUntil(Dialogue::IsVisible));
  game.StepSeconds(0.5);
  EXPECT_TRUE(game.Shows("Those three lights outside are raiders"));
  // With 0 as the lower edge the whole picture counts, also the part behind the text box.
  EXPECT_EQ(EnemiesInSight(0), 3);
  Dialogue::Close();
  // The report of the refuelling was caused long before, but has to wait until the opening words
  // are closed.
  EXPECT_TRUE(game.StepUntil([&game] { return game.Shows("Tanks full"); }, 1));
}

TEST(FirstPicture, TheMechanicSpeaksBeforeThePayIsTold) {
  Battlefield field;
  field.AddFleet("Raiders", eNation::pirates, {{eShip::CI_fighter, 3}});
  field.Start();
  field.game.StepSeconds(1);
  A_AddGold pay;
  pay.goldAmount = 500;
  // The pay is given before the refuelling, so showing things in the order of their causes would
  // fail here.
  pay.LogicAction_Execute();
  Player::planes[0]->missingFuel = 50;
  LogicAction::Create(A_RefuelAll::StaticKind())->LogicAction_Execute();
  const auto isPayTold = [&field] { return field.game.Shows("Received"); };
  // Stops at whichever comes first, so that a pay told too early is caught by the check below and
  // not missed while waiting.
  EXPECT_TRUE(field.game.StepUntil([&] { return Dialogue::IsVisible() || isPayTold(); }));
  field.game.Step(3);
  EXPECT_FALSE(isPayTold());
  Dialogue::Close();
  EXPECT_TRUE(field.game.StepUntil(isPayTold, 1));
}

TEST(FirstPicture, TurnsTheNoseToTheNearestEnemiesAfterUndocking) {
  Battlefield field;
  field.AddFleet("Port", eNation::concordia, {{eShip::station_B_landing_hangar, 1}});
  field.AddFleet("Raiders", eNation::pirates, {{eShip::CI_fighter, 3}});
  Mission::startFromHangar = true;
  field.Start();
  field.game.StepSeconds(3.5);
  const PlaneBody& ship = *PlayerSquadron::GetPlaneBody();
  const Hull* const enemy = HullManager::GetNearestEnemyAirHull(ship.hull.Get());
  ASSERT_TRUE(enemy);
  // Seen from the ship, z is ahead and x to the side, and height is left out. An enemy 100 aside
  // and 1000 ahead is 5.7 degrees off and passes; 150 aside would be 8.5 and fail.
  const Vec3 way = ship.Place().DirectionFromWorld(enemy->Place().Position() - ship.Place().Position());
  EXPECT_LT(std::abs(std::atan2(way.x, way.z)), 8 * engine::kDegrees) << "the hangar's mouth looks elsewhere";
}

TEST(FirstPicture, ShowsAnEnemyOnTheButtonThatHidesIt) {
  Battlefield field;
  field.AddFleet("Raiders", eNation::pirates, {{eShip::CI_fighter, 1}});
  field.Start();
  field.game.StepSeconds(4);
  Vec2 button;
  ASSERT_TRUE(field.game.PixelOf(*field.game.Find("ShootPlasma"), button));
  const auto marks = SceneObject::FindFirst<ButtonMarks>()->Object().GetAllBelow<engine::MeshRenderer>();
  const auto countMarks = [&] { return std::ranges::count_if(marks, &engine::Renderer::IsEnabled); };
  // No mark may be lit beforehand, or the one counted later would prove nothing.
  EXPECT_EQ(countMarks(), 0);
  // Puts the enemy on the line from the camera through the button, 900 deep. A single frame
  // follows, so it has no time to fly out from behind it.
  for (Hull* hull : SceneObject::FindAll<Hull>())
    if (hull->party == eParty::enemy) hull->Place().SetPosition(Eye().ScreenToWorld({button.x, button.y, 900}));
  field.game.Step();
  EXPECT_EQ(countMarks(), 1);
}

}  // namespace
}  // namespace game
