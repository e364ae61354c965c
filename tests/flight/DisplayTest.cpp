/*
 * Flies in an empty sky and checks the display: its buttons and bars, the ship list, the pause,
 * the tutorial's hints and the score for kills. Each test takes off through the shared fixture,
 * acts by taps, pad presses or direct changes to the ship, lets frames pass and then looks for
 * texts and controls on the screen. FlightHud is only another name for that fixture, which gives
 * these tests a suite of their own. Frames have to run between an act and its check wherever the
 * display is what follows the change.
 */
#include "flight/OpenSky.h"
#include "flight/hud/ComboKill.h"
#include "flight/hud/Tutorial.h"
#include "flight/hud/UI_Mission_Item.h"
#include "graphics/Renderer.h"
#include "graphics/Screen.h"
#include "input/InputFeed.h"
#include "logic/campaigns/Campaign.h"
#include "mission/dialogue/Dialogue.h"
#include "scene/Time.h"
#include "state/player/Skills.h"
#include "ui/common/MUI_Input.h"

namespace game {
namespace {

using FlightHud = OpenSky;

TEST_F(FlightHud, ShowsTheButtonsAndTheDamageOfTheFlownShip) {
  TakeOff();
  for (const char* button : {"ShootPlasma", "ShootGun", "Accelerate", "Aim"}) EXPECT_TRUE(game.Find(button)) << button;
  for (const char* button : {"ShootIon", "LaunchRocket", "SwitchBackMode"}) EXPECT_FALSE(game.Find(button)) << button;
  // Half of the full hit points, past the armour, so the bar must stand at 0.5 whatever the ship's
  // maximum is.
  ship->hull->HitNoArmor(float(ship->hull->maxHP) / 2);
  game.Step();
  const auto items = SceneObject::FindAll<UI_Mission_Item>();
  const auto bar = std::ranges::find(items, eUIMissionItem::HP_bar, &UI_Mission_Item::type);
  EXPECT_NEAR((*bar)->renderer->GetMaterial()->GetFloat("_progress"), 0.5f, 0.01f);

  // The mode for the PC takes the touch buttons away.
  PlaneSteering::instance->SetUIMode(PlaneSteering::eUI::PC, false);
  EXPECT_FALSE(game.Find("ShootGun"));
  EXPECT_TRUE(game.Shows("300"));
}

TEST_F(FlightHud, InAnUprightWindowEachButtonTakesItsOwnTouches) {
  TakeOff();
  // Taller than wide. The buttons must not cover each other there: what is found under the middle
  // of a control has to be that control.
  engine::Screen::SetHeadlessSize(500, 900);
  game.Step(2);
  for (const char* button : {"ShootPlasma", "ShootGun", "Accelerate"})
    EXPECT_EQ(MUI_Input::FindAnyUnder(PixelOf(button)), game.Find(button)) << button;
}

TEST_F(FlightHud, TheShipListGivesOrdersChangesShipsAndSendsHome) {
  TakeOff({eShip::P_interceptor_A, eShip::P_bomber_B});
  // Taken before the switch, so that the flown ship can be compared with it afterwards.
  const Ref<PlaneBody> other = PlayerSquadron::GetPlanes()[1];
  const AIPilot& pilot = *ship->Object().Get<AIPilot>();
  game.Tap("hud/ships");
  game.Step(20);
  // The list stops time, and closing it sets time going again. Until then the test counts frames
  // and not seconds.
  EXPECT_EQ(engine::Time::Scale(), 0);
  EXPECT_TRUE(game.Shows("Frostwren (you)"));
  // Compared with its earlier value, as the test does not care whether the order was on to begin
  // with.
  const bool attacked = pilot.attackFighters;
  game.Tap("Fighters");
  EXPECT_NE(pilot.attackFighters, attacked);

  game.Tap("Bomber");
  EXPECT_EQ(PlayerSquadron::GetPlaneBody(), other.Get());
  game.Tap("Send home");
  game.Step(20);
  game.Tap("Yes");
  game.Step(20);
  EXPECT_TRUE(game.Shows("Went home"));
  game.Tap("Close");
  EXPECT_EQ(engine::Time::Scale(), 1);
  EXPECT_TRUE(game.Find("ShootPlasma"));
  EXPECT_THAT(game.Errors(), testing::IsEmpty());
}

TEST_F(FlightHud, APauseSaysSoAndTheTutorialsHintComesBack) {
  Tutorial::Activate();
  TakeOff();
  // A stick at rest is enough to plug the pad in.
  game.PushStick(engine::PadElement::leftStickX, 0);
  game.StepSeconds(1);
  // The same button pauses on the first round and resumes on the second. The hint must be hidden
  // under the pause and return after it.
  for (const bool isPaused : {true, false}) {
    game.PressPad(engine::PadElement::back);
    game.StepSeconds(0.5);
    EXPECT_EQ(game.Shows("Paused"), isPaused);
    EXPECT_EQ(game.Shows("turn the ship"), !isPaused);
  }
}

TEST_F(FlightHud, TheTutorialFollowsWhatThePlayerDoes) {
  Tutorial::Activate();
  TakeOff();
  // Twelve seconds of dialogue must not use up the first lesson, which still has to be there once
  // the box is closed.
  Dialogue::Show("A long story");
  game.StepSeconds(12);
  Dialogue::Close();
  game.StepSeconds(0.3);
  EXPECT_TRUE(game.Shows("drag to turn"));
  // Turns the ship directly; the lesson goes by the heading and not by the stick.
  ship->heading += 50;
  game.StepSeconds(0.3);
  EXPECT_TRUE(game.Shows("Fly towards one"));
  Drone(PlayerSquadron::Pos() + Vec3(0, 0, 450));
  EXPECT_TRUE(game.StepUntil([this] { return game.Shows("Hold Aim"); }, 0.5));
  EXPECT_TRUE(game.StepUntil([this] { return game.Shows("Well flown"); }, 0.5)) << "no mission counts enemies here";
  game.StepSeconds(7);
  EXPECT_FALSE(game.Shows("Well flown"));
}

TEST_F(FlightHud, TheLessonOnTurningWantsATurnWhereverTheFlightBegan) {
  TakeOff();
  // The heading is changed before the lesson exists. A lesson that measured from zero would take
  // these 78 for a turn already made.
  ship->heading = 78;
  Tutorial::SetStep(eTutorial::turnThePlane);
  SceneObject::Create("Lesson").Add<Tutorial>();
  game.StepSeconds(1);
  EXPECT_TRUE(game.Shows("drag to turn"));
}

TEST_F(FlightHud, AKillCountsOnce) {
  TakeOff();
  Hull& hull = SceneObject::Create("Target").Add<Hull>();
  // Keeps the object after its death, so that the same hull can be reported twice.
  hull.destroyOnDead = false;
  // The hull is still alive, so this report must earn nothing. Of the two after its death only the
  // first counts.
  ComboKill::Kill(&hull, false);
  EXPECT_EQ(Skills::GetExperience(), 0);
  hull.Kill();
  ComboKill::Kill(&hull, false);
  ComboKill::Kill(&hull, false);
  EXPECT_EQ(Skills::GetExperience(), 1);
  EXPECT_EQ(Player::GetScore(), 0) << "without a leaderboard";
}

TEST_F(FlightHud, KillsInARowScoreMoreAndMoreUntilNoTimeIsLeft) {
  Campaign::SetCurrent("2");
  // Without a leaderboard kills bring experience but no score.
  Campaign::GetCurrent()->useLeaderboard = true;
  TakeOff();
  // Makes a fresh target each time, since a hull counts once, and kills it before the report.
  // Returns by how much the score grew.
  const auto kill = [] {
    Hull& hull = SceneObject::Create("Target").Add<Hull>();
    hull.Kill();
    const int before = Player::GetScore();
    ComboKill::Kill(&hull, false);
    return Player::GetScore() - before;
  };
  game.StepSeconds(15);
  // Thirteen kills half a second apart score 1, 2, 3 up to 13 and take 6.5 seconds. By then the
  // time is used up, and the next one starts again at 1.
  for (int score = 1; score <= 13; ++score) {
    EXPECT_EQ(kill(), score);
    game.StepSeconds(0.5);
    EXPECT_TRUE(game.Shows("Combo")) << "the bar has a name from the first kill on";
  }
  EXPECT_TRUE(game.Shows("Combo kill x13"));
  EXPECT_EQ(kill(), 1);
}

}  // namespace
}  // namespace game
