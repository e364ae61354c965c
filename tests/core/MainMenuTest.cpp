/*
 * Works the main menu through its controls and handlers and checks what comes of it: the next
 * scene, the fate of a save, the language and the texts on show. Player, Trl and the stores keep
 * their state outside the scene, so a test sets them up first and starts the menu again where it
 * has to read them afresh. Handlers are reached through MainMenu::instance, controls through the
 * driver by name or caption.
 */
#include "app/GameDriver.h"
#include "core/screens/MainMenu.h"
#include "core/screens/Scenes.h"
#include "core/services/GameConfig.h"
#include "core/services/SaveWrapper.h"
#include "core/services/Trl.h"
#include "data/Store.h"
#include "device/Device.h"
#include "device/Tilt.h"
#include "graphics/Text3D.h"
#include "net/Http.h"
#include "scene/Scenes.h"
#include "state/player/Player.h"

namespace game {
namespace {

using engine::Scenes;

// Every test begins in a menu that has run for half a second. Tap reports a control it cannot
// reach and then waits 0.4 seconds, so that the check after it sees the result and not the change
// under way.
class MainMenuTest : public testing::Test {
 protected:
  MainMenuTest() {
    RegisterScenes();
    game.Start("menu");
    game.StepSeconds(0.5);
  }
  void Tap(const char* control) {
    EXPECT_TRUE(game.Tap(control)) << control;
    game.StepSeconds(0.4);
  }
  bool IsMainShown() { return game.Find("MENU") != nullptr; }

  engine::GameDriver game;
};

// Hours played come first: with none, the steering is chosen, even if a dock is set. With some,
// the dock decides between the base and the flight.
TEST_F(MainMenuTest, ContinuesWhereThePlayerIs) {
  const struct {
    int hours;
    const char *dock, *scene;
  } kCases[] = {{0, "", "choose_steering"}, {0, "F1", "choose_steering"}, {1, "", "mission"}, {9, "F1", "base"}};
  // The second call to OnStartGame comes while the change of scene is under way and must not
  // disturb it.
  for (const auto& [hours, dock, scene] : kCases) {
    game.Start("menu");
    Player::time = hours;
    Player::dockFleetID = dock;
    MainMenu::instance->OnStartGame();
    MainMenu::instance->OnStartGame();  // too late
    EXPECT_TRUE(game.StepUntil([s = scene] { return Scenes::Current() == s; }, 3)) << hours << dock;
  }
}

// The steps build on each other: tapping Fly in the second one settles the choice, which is why
// the third goes straight to the intro although the device can still be tilted.
TEST_F(MainMenuTest, AsksForTheSteeringOnceAndOnlyWhereThereIsAChoice) {
  const auto beginsWith = [this] {
    game.Start("menu");
    MainMenu::instance->OnStartGame();
    game.StepSeconds(2);
    return Scenes::Current();
  };
  engine::Tilt::Unset();
  EXPECT_EQ(beginsWith(), "intro");  // a desk cannot be tilted
  engine::Tilt::Set(engine::Vec3(0, -1, 0));
  EXPECT_EQ(beginsWith(), "choose_steering");
  game.Tap("Fly");
  EXPECT_EQ(beginsWith(), "intro");
}

TEST_F(MainMenuTest, DeletesSavesAfterTwoWarnings) {
  const std::string key = Player::GetSaveKey();
  Player::time = 1;
  Player::Save();
  // Opens the first question and makes sure that it has taken the place of the main page.
  const auto ask = [&] {
    MainMenu::instance->OnDeleteSave();
    game.StepSeconds(0.4);
    EXPECT_FALSE(IsMainShown());
  };
  ask();
  Tap("No");
  EXPECT_TRUE(IsMainShown() && SaveWrapper::HasKey(key));
  ask();
  Tap("Yes");
  // The second warning keeps its distance from the first: it is absent 0.4 seconds after Yes, and
  // there one second later. A quick second tap therefore meets no button that deletes.
  EXPECT_FALSE(game.Shows("Last chance"));
  game.StepSeconds(1);
  EXPECT_TRUE(game.Shows("Last chance"));
  Tap("No");
  EXPECT_TRUE(IsMainShown() && SaveWrapper::HasKey(key));
  ask();
  Tap("Yes");
  game.StepSeconds(1);
  // Only this second Yes removes the save. Both ways out by No have left it alone above.
  Tap("Yes");
  EXPECT_TRUE(IsMainShown());
  EXPECT_FALSE(SaveWrapper::HasKey(key));
}

TEST_F(MainMenuTest, DeletesNoSavesForHastyKeys) {
  Player::time = 1;
  Player::Save();
  MainMenu::instance->OnDeleteSave();
  // Three presses a second apart would be enough to pass both warnings if the pad began on Yes
  // each time.
  for (int press = 0; press < 3; ++press) {
    game.StepSeconds(1);
    game.PressPad(engine::PadElement::south);
  }
  EXPECT_TRUE(SaveWrapper::HasKey(Player::GetSaveKey()));
}

TEST_F(MainMenuTest, TellsWhatIsNewForThisDevice) {
  Trl::AddKey("tTest", "x");
  EXPECT_TRUE(game.Shows("Ver. 1.0.0.0") && game.Shows("The first version"));
  // A tag limits a line to a kind of device. Here the one for keyboards is left out, the other two
  // stay without their tags, and the untagged line is for everybody. The key ends in the program's
  // version, and the menu is started again to read the new text.
  Trl::SetLanguageFromText("EN", "tVersionInfo1.0.0.0=\n <kbd>Keys\n <android>Phones\n <net>Web\n All", false);
  game.Start("menu");
  EXPECT_EQ("Phones\nWeb\nAll", MainMenu::instance->versionInfo->text);
}

TEST_F(MainMenuTest, OffersAnUpdate) {
  engine::Http::AnswerWith([](const engine::HttpRequest&) {
    return engine::HttpReply{
        "GameID=Thalvoren\nConfigVersion=2\nApplicationVersion=1.1.0.0\n"
        "UpdatesLink_Google=https://store.example/game\n"
        "loc=locEN.txt 1.0.0.0 English ?\nloc=locDE.txt 1.0.0.0 Deutsch ?"};
  });
  EXPECT_EQ(nullptr, game.Find("Update"));
  // The object is created inactive so that serverUrl is set before the component wakes up.
  SceneObject& config = SceneObject::CreateInactive("GameConfig");
  config.Add<GameConfig>().serverUrl = "https://game.example";
  config.SetActive(true);
  game.Step(5);
  EXPECT_TRUE(game.Shows("Version 1.1.0.0 is out"));
  Trl::SetDownloadedLanguage("DE", false);  // the device's own, which came late
  // The menu is not started again here, so texts that already stand on the screen have to change
  // their language in place, the offer among them.
  game.Step(3);
  EXPECT_TRUE(game.Shows("Version 1.1.0.0 ist da") && game.Shows("Deutsch") && game.Shows("Neues Spiel"));
  Tap("Update");
  EXPECT_EQ("https://store.example/game", engine::Device::LastLink());
}

TEST_F(MainMenuTest, OpensTheSettingsOnceWhenAskedTo) {
  // The wish is used up by the first start: the second one shows the main page again.
  engine::Store::Plain().SetInt("OpenSettingsOnStart", 1);
  game.Start("menu");
  game.StepSeconds(0.5);
  EXPECT_FALSE(IsMainShown());
  EXPECT_TRUE(game.Shows("Steering"));
  game.Start("menu");
  game.Step(2);
  EXPECT_TRUE(IsMainShown());
}

TEST_F(MainMenuTest, ChangesTheLanguageOfAllScreens) {
  Tap("English");
  Tap("DE");
  for (int press = 0; press < 2; ++press) game.PressPad(engine::PadElement::south);  // in passing
  EXPECT_EQ("DE", Trl::GetLanguage());
  Tap("Close");
  EXPECT_TRUE(game.Shows("Deutsch") && game.Shows(Trl::Get("tUI_Settings")) && !game.Shows("Settings"));

  // A control can be tapped by its text key whatever the language, as here, or by its present
  // caption, as in the next line.
  Tap("tUI_Settings");
  Tap("Sprache: Deutsch");
  Tap("EN");
  Tap("Close");  // back to where they were opened
  EXPECT_TRUE(game.Shows("Language: English") && !IsMainShown());
}

}  // namespace
}  // namespace game
