// Plays as a newcomer does: from the menu through the intro into space, docks, flies on and comes back another day.
#include "OwnProcess.h"
#include "core/ErrorsOf.h"
#include "core/screens/Scenes.h"
#include "core/services/MUI_data.h"
#include "mission/TestPilot.h"
#include "scene/Scenes.h"

namespace game {
namespace {

using engine::Scenes;
using testing::IsEmpty;

// Wraps the driver so that each step waits for what it needs and names it when it fails. A test
// therefore reads as a list of what the player does.
class Game {
 public:
  explicit Game(const char* scene = "menu") {
    RegisterScenes();
    driver_.Start(scene);
  }
  // Runs at the end of each part, so errors logged anywhere on the way fail the test even if every
  // screen was right.
  ~Game() { EXPECT_THAT(ErrorsOf(driver_), IsEmpty()); }

  void Tap(const char* control) {
    // Controls may appear late, so it looks for up to 5 seconds. The pause after the tap lets the
    // screen react before the next one.
    EXPECT_TRUE(driver_.StepUntil([&] { return driver_.Find(control) != nullptr; }, 5)) << control;
    EXPECT_TRUE(driver_.Tap(control)) << control;
    driver_.StepSeconds(0.4);
  }
  void Arrive(const char* scene) {
    EXPECT_TRUE(driver_.StepUntil([&] { return Scenes::Current() == scene; }, 20)) << scene;
    driver_.StepSeconds(3);  // the fade
  }
  void GoBack() {
    driver_.PressKey(engine::Key::escape);
    driver_.StepSeconds(0.4);
  }
  // A fight that is not won within the limit of 180 fails the test instead of running on.
  void WinFight() { EXPECT_TRUE(TestPilot(driver_).Fight(180)); }
  bool Shows(const char* text) const { return driver_.Shows(text); }
  void See(const char* text) {
    EXPECT_TRUE(driver_.StepUntil([&] { return driver_.Shows(text); }, 5)) << text;
  }

 private:
  engine::GameDriver driver_;
};

TEST(FirstGame, LeadsFromTheMenuIntoSpaceAndBack) {
  // Two processes, one after the other. The second shares no memory with the first, so "Continue"
  // and the choice of steering can only come from what was saved.
  InOwnProcess([] {
    Game game;
    game.See("New game");
    game.Tap("Start");
    game.Arrive("choose_steering");
    game.Tap("Tilt");
    EXPECT_FALSE(MUI_data::Get(eCheck::useVirtualJoystick));
    game.Tap("Fly");
    game.Arrive("intro");
    game.See("Home Station has four hundred people");
    game.Tap("Skip");
    game.Arrive("mission");
    game.See("welcome to your first watch");
    game.Tap("OK");
    game.WinFight();
    game.See("Clean work");
    game.Tap("OK");
    game.Tap("Dock");
    game.Arrive("base");
    game.See("I wanted to shake your hand");
  });
  InOwnProcess([] {
    Game game;
    game.See("Continue");
    game.See("Home Station");
    EXPECT_FALSE(MUI_data::Get(eCheck::useVirtualJoystick));
    game.Tap("Start");
    game.Arrive("base");
    game.Tap("Next");  // the mechanic says it again: nobody had listened to the end
    game.Tap("OK");
    game.Tap("Undock");
    game.See("Ready to undock?");
    game.Tap("Yes");
    game.Arrive("mission");
    game.Tap("hud/map");
    game.Tap("Galaxy");
    game.See("Vesper");
    EXPECT_FALSE(game.Shows("Quest log"));  // nothing of the flight's display lies over the stars
    // Back leaves one layer at a time: first the stars, which leads to the map with its Galaxy
    // button, and then the map itself. The menu of the flight can be tapped after that.
    game.GoBack();
    EXPECT_TRUE(game.Shows("Galaxy") && !game.Shows("Quest log"));
    game.GoBack();
    game.Tap("hud/menu");
    game.Tap("Main menu");
    game.Arrive("menu");
  });
}

}  // namespace
}  // namespace game
