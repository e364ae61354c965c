/*
 * Tries small helpers one by one: text and number functions, the name generator, the development
 * log and console, the selection frame and the hiding of the interface. The tests do not build on
 * each other. Those for the log and the console keep a GameDriver alive while they run.
 */
#include "app/GameDriver.h"
#include "core/screens/spare/MUI_click_Select.h"
#include "core/services/DevLog.h"
#include "core/services/GameExtensions.h"
#include "core/services/spare/NameGenerator.h"
#include "core/testers/TestingHelper.h"
#include "core/testers/spare/DevConsole.h"
#include "data/Files.h"
#include "graphics/Text3D.h"

namespace game {
namespace {

// Halves are rounded to the even neighbour, so 2.5 gives 2 and 3.5 gives 4. Unwrap moves a value
// by twice the limit until it lies between minus and plus the limit: 3.5 - 4 = -0.5. With true it
// moves by the limit itself and ends between 0 and the limit: -0.5 + 1 = 0.5. A limit of 0 returns
// the value as it is.
TEST(GameExtensions, Calculates) {
  EXPECT_EQ("Émile", GameExtensions::UppercaseFirst("émile"));
  EXPECT_EQ(2, GameExtensions::RoundToDecimals(2.5f, 0));
  EXPECT_EQ(4, GameExtensions::RoundToDecimals(3.5f, 0));
  EXPECT_FLOAT_EQ(-0.5f, GameExtensions::Unwrap(3.5f, 1));
  EXPECT_FLOAT_EQ(0.5f, GameExtensions::Unwrap(-1.5f, 1));
  EXPECT_EQ(5, GameExtensions::Unwrap(5, 0));
  EXPECT_EQ(Vec2(0.5f, 0.25f), GameExtensions::Unwrap({-0.5f, 0.25f}, 1, true));
  const Vec3 size = GameExtensions::SetupObjectToRenderView(SceneObject::Create("Empty"));
  EXPECT_EQ(Vec3(0), size);
}

TEST(NameGenerator, JoinsPartsAsTheStructureSays) {
  // The numbers behind the first heading are the structures: 0 takes a name from the first list,
  // 1+0 joins one from the second and one from the first with a space. The line before the heading
  // is ignored, and the blank behind A is dropped.
  NameGenerator::SetNamesFromText("x\n@first 0 1+0\nA \nB\n\n@second\nC\n\n");
  const std::set<std::string> possible = {"A", "B", "C A", "C B"};
  std::set<std::string> seen;
  // With four names about equally likely, the chance that 100 draws miss one is far below one in a
  // billion.
  for (int i = 0; i < 100; ++i) seen.insert(NameGenerator::Get());
  EXPECT_EQ(possible, seen);
}

TEST(NameGenerator, HasNames) {
  EXPECT_NE("", NameGenerator::Get());
}

TEST(DevLog, WritesOnceSwitchedOn) {
  engine::GameDriver game;
  DevLog::Log("too early");
  DevLog::Activate("1.0");
  // A second activation changes nothing: the log goes on in the file of the first, and no other
  // file appears.
  DevLog::Activate("2.0");
  DevLog::Log("Game: Undock->Save");
  const std::string text = engine::Files::Data().Read("DEV_LOG_1.0.txt").value_or("");
  // The text starts with the heading, which shows that the line logged before the activation was
  // dropped.
  EXPECT_TRUE(text.starts_with("\n\n\n" + std::string(34, '=') + "\n\n"));
  EXPECT_THAT(text, testing::ContainsRegex("[0-9]\\.[0-9][0-9]: ACTIVATED .*\n.*: Game: Undock->Save\n$"));
  EXPECT_FALSE(engine::Files::Data().Exists("DEV_LOG_2.0.txt"));
}

TEST(DevConsole, ShowsTheLastLinesThatFit) {
  engine::GameDriver game;
  // Lines logged before a console exists are kept, and it shows them from its first step.
  DevConsole::Log("early");
  DevConsole& console = SceneObject::Create("Console").Add<DevConsole>();
  console.textUI = SceneObject::Create("Text").Add<Text3D>();
  game.Step();
  EXPECT_EQ("early\n", console.textUI->text);
  // The filter ignores case, so "game: on" passes and the line about the cloud does not. What is
  // already shown stays.
  console.filterLogPrefixes = {"Game:"};
  DevConsole::Log("game: on");
  DevConsole::Log("Cloud: off");
  EXPECT_EQ("early\ngame: on\n", console.textUI->text);
  // A line too long for the console is broken, which puts its last word on a line of its own.
  DevConsole::Log("Game: " + std::string(2000, 'x') + " end");
  EXPECT_THAT(console.textUI->text, testing::EndsWith("x\n end\n"));
  // New lines push out the oldest, so the first one is gone and the latest stands at the end.
  for (int i = 0; i < 200; ++i) DevConsole::Log("Game: " + std::to_string(i));
  EXPECT_THAT(console.textUI->text, testing::Not(testing::HasSubstr("early")));
  EXPECT_THAT(console.textUI->text, testing::EndsWith("Game: 199\n"));
}

TEST(ClickSelect, MovesTheFrameThatItemsShare) {
  SceneObject& frame = SceneObject::Create("Frame");
  frame.SetActive(false);
  for (const float x : {1.0f, 4.0f}) {
    SceneObject& item = SceneObject::Create("Item");
    item.Place().SetPosition({x, 0, 3});
    item.Add<MUI_click_Select>().target = frame;
    item.Send(UiMessage::Click);
    // The frame goes to the item that was clicked, half a unit nearer in z: 3 - 0.5 = 2.5. It
    // began inactive, so the click must also show it.
    EXPECT_EQ(Vec3(x, 0, 2.5f), frame.Place().Position());
  }
  EXPECT_TRUE(frame.IsActive());
}

TEST(TestingHelper, HidesTheInterfaceAndBringsItBack) {
  SceneObject& camera = SceneObject::Create("MUI_Camera");
  SceneObject& seen = SceneObject::Create("Seen", &camera);
  SceneObject& unseen = SceneObject::Create("Unseen", &camera);
  unseen.SetActive(false);
  TestingHelper& testing = SceneObject::Create("Testing").Add<TestingHelper>();
  testing.HideUI(true);
  // Hiding twice must not forget what was visible the first time, or Seen would stay hidden for
  // good. Unseen was inactive before and has to remain so.
  testing.HideUI(true);
  EXPECT_FALSE(seen.IsActive());
  testing.HideUI(false);
  EXPECT_TRUE(seen.IsActive() && !unseen.IsActive());
}

}  // namespace
}  // namespace game
