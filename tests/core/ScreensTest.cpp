// Opens each screen of the game in every language and looks for texts that do not fit. To look at the screens:
//   PICTURES=/tmp game_tests --gtest_filter='Sizes/Screens.*'
#include "ScreenLook.h"
#include "core/ErrorsOf.h"
#include "core/screens/MainMenu.h"
#include "core/services/Trl.h"
#include "graphics/Text3D.h"
#include "input/Pads.h"
#include "mission/dialogue/Dialogue.h"
#include "state/player/Player.h"
#include "state/player/PlayerShip.h"
#include "ui/common/Common.h"
#include "universe/fleets/Fleet.h"
#include "universe/fleets/FleetManager.h"

namespace game {
namespace {

// Needs nothing of its own, but GoogleTest names the suite after the class, and the filter given
// above goes by that name.
class Screens : public ScreenLook {};

// Walks one long way through the game for each language. Every step starts from the screen the
// last one left, so inserting or moving one affects those after it.
TEST_P(Screens, HaveRoomForTheirTexts) {
  for (const char* language : Languages()) {
    Trl::SetLanguage(language);
    // The round before ends with a saved player in dock, so each language needs a clean start.
    Player::DeleteAllSaves(false);
    Open("menu", 3);
    // The offer is filled in and switched on by hand, as no server announces an update here. It
    // has to be fetched after Open, which creates the menu anew.
    Text3D& offer = *MainMenu::instance->updateAvailableInfo;
    offer.text = Trl::GetFormat("tAppUpdateAvailableInfo", "1.10.0.0");
    offer.Object().SetActive(true);
    game->Step(3);
    Look("menu with an update");
    Tap("tUI_Settings", "settings");
    Scroll("settings further down");
    Scroll("settings at the end");
    Tap("Close", "menu again");
    Tap("English", "languages");
    Tap("Close", "menu again");
    Tap("tUI_Credits", "credits");
    Open("choose_steering", 2.5);
    Open("intro", TakesPictures() ? 6 : 30);  // pictures take their time
    Open("mission", 3);
    // The mission opens with a dialogue. Waiting for it before closing it keeps it from appearing
    // later over the flight.
    EXPECT_TRUE(game->StepUntil(Dialogue::IsVisible));
    Dialogue::Close();
    game->StepSeconds(0.5);
    Look("flight");
    Tap("hud/menu", "paused");
    EXPECT_TRUE(game->Shows(Trl::Get("tQV2_Title")));
    Tap("tUI_Controls", "controls help");
    // The first press leaves the help for the pause window, the second one returns to the flight.
    game->PressKey(engine::Key::escape);
    game->StepSeconds(0.5);
    game->PressKey(engine::Key::escape);
    game->StepSeconds(0.5);
    Look("flight again");
    Tap("hud/map", "star map");
    Tap("SS1", "station on the map");
    Tap("tUI_Galaxy", "galaxy");
    game->PressKey(engine::Key::escape);
    game->PressKey(engine::Key::escape);
    game->StepSeconds(0.5);
    Player::planes[0]->missingFuel = 120;  // so that there is something to buy
    // Docking comes before the save and the scene, so that the base finds a player who is there.
    Player::DockToFleetID(FleetManager::GetPlayerFleet()->GetID());
    Player::Save();
    Open("base", 3);
    Dialogue::Close();
    game->StepSeconds(0.5);
    Look("hangar");
    Open("finished", 3);
    // With a pad attached before the menu opens, the settings are seen in their form for pads.
    // Detaching it while the buttons page is open shows that page without one.
    engine::Pads::Attach({.id = 1});
    Open("menu", 3);
    Tap("tUI_Settings", "settings with a pad");
    Scroll("settings with a pad further down");
    Tap("tUI_Controls", "buttons");
    engine::Pads::Detach(1);
    game->Step(2);
    Look("buttons without a pad");
  }
  // Asked once at the end, this covers the errors of every language and screen before it.
  EXPECT_THAT(ErrorsOf(*game), testing::IsEmpty());
}

INSTANTIATE_TEST_SUITE_P(Sizes, Screens, ScreenLook::Sizes(), ScreenLook::NameOfSize);

}  // namespace
}  // namespace game
