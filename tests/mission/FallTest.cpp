// The fall of the last big ship: it is seen before anybody speaks of it.
#include "combat/hulls/Hull.h"
#include "combat/squadrons/Squadron.h"
#include "flight/pilot/PlaneCamera.h"
#include "flight/pilot/PlaneSteering.h"
#include "logic/actions/story/A_Dialoque_Question.h"
#include "logic/campaigns/LogicEditorDialogs.h"
#include "logic/runtime/LogicManager.h"
#include "mission/Battlefield.h"
#include "mission/control/Mission.h"
#include "mission/control/MissionGenerator.h"
#include "mission/dialogue/Dialogue.h"
#include "state/player/ProtectFleet.h"

namespace game {
namespace {

// Kills enemy and friendly ships in staged fights and checks what the camera, the player's hull
// and the story's texts do in the seconds after. Each test adds its fleets to a Battlefield before
// starting it, waits out these six seconds and then takes its victims from the static task list of
// the mission. The later tests leave the camera aside and follow the queue of texts: in which
// order they open after a victory, and that none opens once the player or a ward is lost.
constexpr double kUntilTheFirstWave = 6;

// Takes the first plane of a task's squadron, so it can be called only after the field has started
// and while that squadron still holds a plane. Tests with two fleets ask IsCapitalShip which index
// is which, instead of relying on the order in which the fleets were added.
Hull& Target(size_t task = 0) {
  return *MissionGenerator::tasks[task].squadron->planes.front()->Get<Hull>();
}

// A place is in the picture when the field of view needed to show it is smaller than the one the
// camera has now. A place behind the camera needs a far wider one and so fails.
bool IsInPicture(Vec3 place) {
  return PlaneCamera::FOVToShow(place) < PlaneCamera::currentFOV;
}

class Fall : public testing::Test {
 protected:
  // The destroyer is the only enemy unless a test adds another, so its death is the fall of the
  // last ship. Fleets go in before Start, which is why a test can still add its own.
  explicit Fall() { field.AddFleet("Flagship", eNation::pirates, {{eShip::destroyer, 1}}); }
  void Start() {
    field.Start();
    game.StepSeconds(kUntilTheFirstWave);
  }

  // Two ships, so that one is left to be taken over when the player gives up the first.
  Battlefield field{{eShip::P_fighter_A, eShip::P_fighter_B}};
  // Refers to a member of field and must therefore be declared after it.
  engine::GameDriver& game = field.game;
};

TEST_F(Fall, IsSeenBeforeTheStorySpeaks) {
  Start();
  Hull& flown = *PlayerSquadron::GetPlayerShipHull();
  // With the ship at z 0 and looking along z, this is z -900. The camera has to turn round to show
  // it, so the check below cannot pass by chance.
  const Vec3 fallsAt = flown.Place().Position() - flown.Place().Forward() * 900.0f;  // behind the player
  Target().Place().SetPosition(fallsAt);
  Target().Kill();
  LogicEditorDialogs::Set("1", "She is breaking up!");
  // The text is begun in the same frame as the kill, so the two compete for the player's
  // attention.
  A_Dialoque::Begin("1");
  game.StepSeconds(1);
  EXPECT_TRUE(IsInPicture(fallsAt));
  const int whole = flown.GetHP();
  // Far more than the hull could bear: the hit must take nothing at all while the camera looks
  // away from the ship.
  flown.Hit(100'000);
  EXPECT_EQ(flown.GetHP(), whole) << "nobody can evade what he does not see";
  // With the second above this makes 3.5 seconds of silence. The text must then open within one
  // more, so between 3.5 and 4.5 seconds after the kill.
  game.StepSeconds(2.5);
  EXPECT_FALSE(Dialogue::IsVisible());
  EXPECT_TRUE(game.StepUntil([] { return Dialogue::IsVisible(); }, 1));
  game.StepSeconds(1);
  EXPECT_TRUE(IsInPicture(fallsAt)) << "that is what it speaks of";
  game.Tap("OK");
  game.StepSeconds(0.2);
  EXPECT_TRUE(IsInPicture(flown.Place().Position()));
  // A small hit must count again, which shows that the protection ended together with the view of
  // the fall.
  flown.Hit(10);
  EXPECT_LT(flown.GetHP(), whole);
}

TEST_F(Fall, EndsWhenAnotherShipIsTakenOver) {
  Start();
  Hull& flown = *PlayerSquadron::GetPlayerShipHull();
  Target().Kill();
  game.StepSeconds(1);
  EXPECT_TRUE(Mission::HasMoreToShow());
  // Sets the flag that the steering reads as the wish for the next ship; the steps that follow
  // carry it out.
  PlaneSteering::instance->ssi->nextShip = true;
  game.StepSeconds(0.2);
  // Here flown is still the ship that was left, not the new one. Both the waiting scene and that
  // ship's immunity must be gone.
  EXPECT_FALSE(Mission::HasMoreToShow() || flown.immune);
  EXPECT_TRUE(IsInPicture(PlayerSquadron::Pos()));
}

TEST_F(Fall, IsNoReasonToLookAwayFromEnemies) {
  field.AddFleet("Escort", eNation::pirates, {{eShip::CI_fighter, 1}});
  Start();
  // The escort stays alive, so the flagship must be picked by its kind: it is not the last enemy,
  // and nothing is to be shown.
  const size_t flagship = Target().IsCapitalShip() ? 0 : 1;
  Target(flagship).Kill();
  game.Step(3);
  EXPECT_FALSE(Mission::HasMoreToShow());
}

TEST(FallOfAFriend, IsNotWatched) {
  Battlefield field;
  field.AddFleet("Friend", eNation::concordia, {{eShip::transporter, 1}});
  field.AddFleet("Raider", eNation::pirates, {{eShip::CI_fighter, 1}});
  field.Start();
  field.game.StepSeconds(kUntilTheFirstWave);
  // Asked before either kill. With the friend at index 0, index 1 falls first and then 0: the
  // raider goes before the friend, with no frame between them.
  const bool isFriendFirst = Target().IsCapitalShip();
  Target(isFriendFirst ? 1 : 0).Kill();
  Target(isFriendFirst ? 0 : 1).Kill();
  field.game.Step(3);
  EXPECT_FALSE(PlaneCamera::IsWatchingFall());
}

TEST(FallOfTheLastFighter, IsNotSpokenOfOverTheLossOfThePlayer) {
  Battlefield field;
  field.AddFleet("Raider", eNation::pirates, {{eShip::CI_fighter, 1}});
  field.Start();
  field.game.StepSeconds(kUntilTheFirstWave);
  Target().Kill();
  field.game.Step(2);
  LogicEditorDialogs::Set("1", "Well done!");
  A_Dialoque::Begin("1");
  field.game.StepSeconds(1);
  // The text was begun a second earlier and is still held back by the fall. The loss must keep it
  // from opening, yet leave it among the unread ones.
  PlayerSquadron::DestroyPlayerShip();
  EXPECT_FALSE(field.game.StepUntil(Dialogue::IsVisible, 6));
  EXPECT_TRUE(LogicManager::HasUnreadTexts()) << "the next try begins with it";
}

// What the story says when the last enemy falls, or the ship is lost, behind a text that is still open.
class EndBehindAText : public testing::TestWithParam<bool> {};

TEST_P(EndBehindAText, LetsNoQuestionOvertakeWhatComesBeforeIt) {
  const bool isLost = GetParam();
  Battlefield field;
  field.AddFleet("Raider", eNation::pirates, {{eShip::CI_fighter, 1}});
  field.Start();
  field.game.StepSeconds(kUntilTheFirstWave);
  A_Dialoque_Question question;
  for (const char* const text : {"1", "2", "3", "4"}) LogicEditorDialogs::Set(text, std::string("Text ") + text);
  // Steps the game for up to five seconds until the text is on the screen, so a text that never
  // comes makes the check fail instead of hanging.
  const auto isShown = [&](const char* text) {
    return field.game.StepUntil([&] { return field.game.Shows(text); }, 5);
  };
  A_Dialoque::Begin("1");
  ASSERT_TRUE(isShown("Text 1"));
  A_Dialoque::Begin("2");
  question.textID = "3";
  // The question is put between two plain texts while the first is still open. It must come up
  // third, neither before Text 2 nor after Text 4.
  question.LogicAction_Execute();
  A_Dialoque::Begin("4");
  field.game.StepSeconds(0.5);
  isLost ? PlayerSquadron::DestroyPlayerShip() : Target().Kill();
  field.game.Step(2);
  // Closes Text 1, which was open when the end came. After a victory the queue goes on from here;
  // after a loss it must stay silent.
  field.game.Tap("OK");
  if (isLost) {
    EXPECT_FALSE(field.game.StepUntil(Dialogue::IsVisible, 6));
    return;
  }
  for (const char* const text : {"Text 2", "Text 3", "Text 4"}) {
    EXPECT_TRUE(isShown(text)) << text;
    // Each text has to be closed before the next can open, so the loop proves the order as well as
    // the presence.
    Dialogue::Close();
  }
}

// Bool gives false and true, so the same queue is run once for the victory and once for the loss.
INSTANTIATE_TEST_SUITE_P(Lost, EndBehindAText, testing::Bool());

TEST(LossOfAWard, LeavesTheStorysNextTextForTheNextTry) {
  Battlefield field;
  field.AddFleet("Convoy", eNation::concordia, {{eShip::CI_bomber, 1}});
  field.AddFleet("Raider", eNation::pirates, {{eShip::CI_fighter, 1}});
  ProtectFleet::Add("Convoy");
  field.Start();
  field.game.StepSeconds(kUntilTheFirstWave);
  for (const char* const text : {"1", "2"}) {
    LogicEditorDialogs::Set(text, "Hold on!");
    A_Dialoque::Begin(text);
  }
  field.game.StepSeconds(0.5);
  // The ward is found by the type of its task, so its place in the list does not matter.
  for (const Task& task : MissionGenerator::tasks)
    if (task.type == eTask::protectFriend) task.squadron->Eliminate();
  ASSERT_TRUE(field.game.StepUntil([&] { return field.game.Shows("Try again"); }, 5));
  // Closes the text that was open over the loss. The second one, still waiting, must not follow
  // it.
  field.game.Tap("OK");
  field.game.StepSeconds(0.5);
  EXPECT_FALSE(Dialogue::IsVisible());
}

}  // namespace
}  // namespace game
