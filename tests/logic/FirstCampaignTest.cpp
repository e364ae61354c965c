// Plays the first campaign as a player does, from the menu to the end of its story. The game is closed and started
// again on the way, and the test pilot flies the battles.
#include "OwnProcess.h"
#include "economy/trade/GoldManager.h"
#include "logic/Story.h"
#include "mission/dialogue/Dialogue.h"
#include "quests/story/QuestLog.h"
#include "state/player/Player.h"
#include "universe/fleets/Fleet.h"
#include "universe/fleets/FleetManager.h"
#include "universe/travel/Pirates.h"

namespace game {
namespace {

using testing::HasSubstr;
using testing::Not;

std::string Objectives() {
  return QuestLog::GetText();
}

TEST(FirstCampaign, PlaysToItsEnd) {
  // Each block is one run of the game in a process of its own. What a later block finds can only
  // come from what an earlier one saved, so their order matters.
  InOwnProcess([] {
    Story story;
    story.Tap("New game");
    story.Tap("Fly");
    EXPECT_TRUE(story.game.StepUntil([&] { return story.game.Shows("Home Station has four hundred people"); }));
    story.Tap("Skip");
    story.WaitFor("mission");
    EXPECT_EQ(Player::GetTime(), 1);
    EXPECT_EQ(Player::GetPlanesCount(), 1);
    EXPECT_EQ(GoldManager::Get(), 1500);
    ASSERT_TRUE(FleetManager::GetPlayerFleet());
    EXPECT_EQ(FleetManager::GetPlayerFleet()->GetSpaceLocationID(true), "P3_o");
    EXPECT_THAT(Objectives(), HasSubstr("Destroy the raiders"));
    story.Read("Good evening");
    story.WinBattleWith("F0");
    // The objective goes with the victory, before the text about it is read.
    EXPECT_THAT(Objectives(), Not(HasSubstr("Destroy the raiders")));
    story.Read("That was all of them");

    story.Tap("Dock");
    story.WaitFor("base");
    story.Read("I wanted to shake your hand");
    EXPECT_EQ(Player::FinishedChapter, 1);
    EXPECT_THAT(Objectives(), HasSubstr("Rust Harbour"));
  });

  InOwnProcess([] {
    Story story;
    story.Tap("Continue");
    story.WaitFor("base");
    EXPECT_EQ(Player::CurrentChapter, 2);
    EXPECT_THAT(Objectives(), HasSubstr("Rust Harbour"));
    EXPECT_FALSE(Dialogue::IsVisible());  // nothing is told twice
    story.Tap("Undock");
    story.Tap("Yes");
    story.WaitFor("mission");
    // The second enemy fleet is not there before the jump; the story brings it only on arrival.
    EXPECT_EQ(FleetManager::GetFleetFromAllSystems("F1"), nullptr);

    story.Tap("hud/map");
    story.Tap("SS1");
    // Has to come before the jump: pirates on the way could change where the flight ends and whom
    // the player meets.
    Pirates::DontIntercept();
    story.Tap("Jump");
    EXPECT_TRUE(story.game.StepUntil([] { return FleetManager::GetFleetFromAllSystems("F1") != nullptr; }));
    EXPECT_EQ(FleetManager::GetPlayerFleet()->GetSpaceLocationID(true), "P4_o");
    story.WinBattleWith("F1");
    // Only waits for the question and leaves it open, so that the next run has to ask it again.
    EXPECT_TRUE(story.game.StepUntil([&] { return story.game.Shows("The ambush is broken"); }));
  });  // closed over the question

  InOwnProcess([] {
    Story story;
    story.Tap("Continue");
    // The score of the won battle was saved although the question behind it had no answer.
    EXPECT_EQ(Player::GetScore(), 100);
    story.Read("The ambush is broken", "Yes");
    EXPECT_TRUE(story.game.StepUntil([&] { return story.game.Shows("A longer story is waiting"); }));
  });  // closed over the last text

  InOwnProcess([] {
    Story story;
    story.Tap("Continue");
    story.Read("A longer story is waiting");
    story.WaitFor("finished");
    EXPECT_TRUE(Player::finished);
    // The end is noted twice: in the player's state, and in the save info by which campaign 2 is
    // known from outside.
    EXPECT_TRUE(Player::GetCampaignSaveInfo("2").finished);
  });

  InOwnProcess([] {
    Story story;
    // The menu's button has changed its name with the end of the story, but still leads into the
    // game.
    story.Tap("Finished");
    story.WaitFor("mission");
    // Gives the end time to come up a second time, if it were going to.
    story.game.StepSeconds(3);
    EXPECT_EQ(engine::Scenes::Current(), "mission");  // the end comes once
  });
}

}  // namespace
}  // namespace game
