/*
 * Checks how long a text stays for reading, then plays the intro scene in simulated time up to its
 * Start button. Scenes are registered before the driver starts one, and a campaign of the test's
 * own is added and made current before that too, since the intro tells the story of the current
 * campaign.
 */
#include "base/Text.h"
#include "core/ErrorsOf.h"
#include "core/screens/BaseLoaderFromMenu.h"
#include "core/screens/Scenes.h"
#include "graphics/Text3D.h"
#include "scene/Scenes.h"
#include "state/GameSaves.h"

namespace game {
namespace {

using Story = BaseLoaderFromMenu;

// The count holds the gaps between words and the punctuation marks. A gap is worth 0.4 seconds and
// a mark 0.75, so "One two three." takes 2 * 0.4 + 0.75 = 1.55. A run of spaces is one gap, and
// twelve Chinese characters without spaces count as 6. Any text but an empty one gets at least a
// second, as "Word" shows.
TEST(Intro, GivesTimeToRead) {
  const Story story;
  const struct {
    const char* text;
    Story::Count count;
    float seconds;
  } kCases[] = {{"", {0, 0}, 0},
                {"Word", {0, 0}, 1},
                {"One two three.", {2, 1}, 1.55f},
                {"One   two  three four five six", {5, 0}, 2},
                {"Well, well: yes!", {2, 3}, 3.05f},
                {"船队迟到了，两名飞行员也是。", {6, 2}, 3.9f}};
  for (const auto& [text, count, seconds] : kCases) {
    EXPECT_EQ(count, Story::CountWords(text)) << text;
    EXPECT_FLOAT_EQ(seconds, story.CalculateTime(text)) << text;
  }
  // The empty line in the middle counts as well.
  EXPECT_EQ(3, Story::CountLines("a\n\nb"));
}

TEST(Intro, TellsOneParagraphAfterTheOther) {
  RegisterScenes();
  engine::GameDriver game;
  game.Start("intro");
  // The two waits enclose the moment when the heading and Skip appear: not yet after 2.4 seconds,
  // but by 3.9.
  game.StepSeconds(2.4);
  EXPECT_FALSE(game.Shows("Home Station") || game.Shows("Skip"));
  game.StepSeconds(1.5);
  EXPECT_TRUE(game.Shows("Home Station") && game.Shows("Skip"));
  EXPECT_FALSE(game.Shows("Tonight"));
  EXPECT_TRUE(game.StepUntil([&] { return game.Shows("Tonight"); }, 10));
  EXPECT_TRUE(game.StepUntil([&] { return game.Shows("Start"); }, 60));
  EXPECT_TRUE(game.Shows("Nothing ever happens"));
  game.Tap("Start");
  EXPECT_EQ("mission", engine::Scenes::Current());
  EXPECT_THAT(ErrorsOf(game), testing::IsEmpty());
}

TEST(Intro, OffersTheStartAtOnceWhenThereIsNothingToTell) {
  RegisterScenes();
  engine::GameDriver game;
  AddOwnCampaign(kCampaignA, "Silent");
  Play(kCampaignA);
  game.Start("intro");
  // With no paragraph to wait for, Start is there by the time the told intro would just be showing
  // its heading.
  game.StepSeconds(2.6);
  EXPECT_TRUE(game.Shows("Start"));
}

TEST(Intro, LongParagraphsStayOnTheScreen) {
  RegisterScenes();
  engine::GameDriver game;
  AddOwnCampaign(kCampaignA, "Long");
  Play(kCampaignA);
  // Makes 80 short sentences, 480 characters. At the rates checked above they take about 80 * 0.4
  // + 80 * 0.75 = 92 seconds, so three such paragraphs need some 276, within the limit of 400
  // below.
  const std::string late = engine::ReplaceAll(std::string(80, '.'), ".", "Late. ");
  for (const std::vector<std::string>& paragraphs : {std::vector{late, late, late}, {late + late}}) {
    Campaign::GetCurrent()->intro = paragraphs;
    game.Start("intro");
    ASSERT_TRUE(game.StepUntil([&] { return game.Shows("Start"); }, 400));
    // World y grows upwards, so a text clears the button if its lower edge lies above the button's
    // position.
    const float button = game.Find("Start")->Place().Position().y;
    for (const Text3D* text : SceneObject::FindAll<Text3D>())
      EXPECT_TRUE(text->text == "Start" || text->WorldBounds().min.y > button);
  }
}

}  // namespace
}  // namespace game
