// To look at the windows: PICTURES=/tmp game_tests --gtest_filter=CampaignWindows.*
#include <SDL2/SDL_stdinc.h>

#include "app/GameDriver.h"
#include "graphics/GraphicsDevice.h"
#include "graphics/Screen.h"
#include "logic/screens/BuildCampaignWindows.h"
#include "logic/screens/CampaignList.h"
#include "mission/dialogue/BuildBoxes.h"
#include "scene/Scenes.h"
#include "state/GameSaves.h"

namespace game {
namespace {

using testing::IsEmpty;

// The constructor only registers the menu scene; Start opens it. So a test can first add the
// campaigns and saves that the windows are to find.
class CampaignWindows : public testing::Test {
 protected:
  CampaignWindows() {
    engine::Scenes::Register("menu", [] {
      SceneObject::Create("Player").Add<Player>();
      Camera& camera = Build::UiCamera();
      const Area menu = Build::Screen(camera, "Menu");
      CampaignList& list = BuildCampaignWindows(camera, menu.Object());
      // The lambda holds references to the list and to the menu's object, not to the Area, which
      // is a local and gone once the builder has returned.
      Build::Button(menu.At({-1, 0}, {5, 1}), {"tUI_Campaigns"}, {&list, [&list, &menu = menu.Object()] {
                                                                    menu.SetActive(false);
                                                                    list.Show();
                                                                  }});
      BuildDialogue(camera);
    });
  }

  // Has to come before Tap and Capture, which use the driver made here.
  void Start(int width = 1280, int height = 720) {
    if (Folder()) {
      // SDL reads this variable when its video part starts, so it is set before the device is
      // opened; the 1 replaces a value that the environment already has.
      SDL_setenv("SDL_VIDEODRIVER", "offscreen", 1);
      ASSERT_TRUE(engine::GraphicsDevice::Open({.width = width, .height = height, .waitForDisplay = false}));
    }
    game = std::make_unique<engine::GameDriver>(width, height);
    game->Start("menu");
    Tap("Campaigns");
  }
  void Tap(const char* control) {
    EXPECT_TRUE(game->Tap(control)) << control;
    // Half a second of game time lets the tapped window come up before the test looks at it.
    game->StepSeconds(0.5);
  }
  void Capture(const std::string& name) {
    // Without a folder nothing is drawn and the expectation holds, so the tests can call this
    // anywhere.
    EXPECT_TRUE(!Folder() || engine::Screen::Capture(fmt::format("{}/campaigns_{}.png", Folder(), name)));
  }
  static const char* Folder() { return std::getenv("PICTURES"); }

  std::unique_ptr<engine::GameDriver> game;
};

TEST_F(CampaignWindows, OfferWhatCanBePlayed) {
  AddOwnCampaign(kCampaignA, "My story");
  // The story under "s" has a single node without a type. The campaign can still be listed, and
  // fails only when it is chosen.
  Player::AddDownloadedSocialCampaign(
      7, R"({"ld":{"u":"33333333","n":"Borrowed","tl":"From afar","l":true,"s":{"nodes":[{}]}}})");
  Start();
  EXPECT_TRUE(game->Shows("First Watch") && game->Shows("My story (test)") && game->Shows("Borrowed"));
  Capture("list");
  Tap("Workshop");
  EXPECT_TRUE(game->Shows("closed in this copy of the game"));
  Tap("OK");

  Tap("First Watch");
  EXPECT_TRUE(game->Shows("One fighter, one night"));
  EXPECT_FALSE(game->Shows("Status") || game->Shows("Choose") || game->Shows("Delete save") ||
               game->Shows("Leaderboard"));
  Tap("Close");

  Tap("My story (test)");
  // Nothing was played yet, so there is no status; it appears below, once a save exists.
  EXPECT_FALSE(game->Shows("Status"));
  Capture("details");
  Tap("Choose");
  EXPECT_FALSE(game->Shows("Choose"));
  // With the flag cleared, LoadCommon has to fetch the choice again; otherwise the next check
  // could be met by what is still in memory.
  Player::commonDataInitialized = false;  // as at the next start
  Player::LoadCommon();
  EXPECT_EQ(Campaign::GetCurrentId(), kCampaignA);
  // The score and the save give the details window its status, its score and the button that
  // deletes them. The window is closed and opened again to show them.
  Player::AddScore(40);
  Player::Save();
  Tap("Close");

  Tap("My story (test)");
  EXPECT_TRUE(game->Shows("Status: In progress - Active (test)") && game->Shows("Score: 40"));
  Tap("Delete save");
  Capture("question");
  Tap("Yes");
  EXPECT_FALSE(Player::HasSave(kCampaignA));
  Tap("Close");

  Tap("Borrowed");
  EXPECT_TRUE(game->Shows("Leaderboard") && game->Shows("Remove"));
  Capture("downloaded");
  Tap("Choose");  // its story is damaged
  EXPECT_TRUE(game->Shows("This campaign cannot be read."));
  // The failed choice leaves the earlier one in place, which has also outlived the deletion of its
  // save.
  EXPECT_EQ(Campaign::GetCurrentId(), kCampaignA);
  Tap("OK");
  Tap("Remove");
  Tap("Yes");
  EXPECT_TRUE(game->Shows("My story (test)"));
  EXPECT_FALSE(game->Shows("Borrowed"));
  Tap("Close");
  // Closing the list brings back the menu: its button is there again, and the list's own is not.
  EXPECT_TRUE(game->Shows("Campaigns") && !game->Shows("Workshop"));
  // The damaged story was told to the player in a box and must not count as an error of the game.
  EXPECT_THAT(game->Errors(), IsEmpty());
}

TEST_F(CampaignWindows, RememberAChoiceBeforeTheFirstFlight) {
  Start();
  Tap("The Late Post");
  Tap("Choose");
  // The choice has to last although no common save exists yet.
  EXPECT_FALSE(Player::HasCommonSave());
  // The first round finds the chosen campaign, 4. Its last step deletes all saves and the choice
  // with them, so the second round finds 2.
  for (const char* const campaign : {"4", "2"}) {
    Player::commonDataInitialized = false;  // as at the next start
    Player::LoadCommon();
    EXPECT_EQ(Campaign::GetCurrentId(), campaign);
    Player::DeleteAllSaves(false);
  }
}

class CampaignWindowSizes : public CampaignWindows, public testing::WithParamInterface<std::pair<int, int>> {};

TEST_P(CampaignWindowSizes, FitTheScreen) {
  Start(GetParam().first, GetParam().second);
  Capture(fmt::format("list_{}", GetParam().first));
  Tap("First Watch");
  Capture(fmt::format("details_{}", GetParam().first));
  Vec2 close;
  // An assertion, because without a pixel there is nothing to compare.
  ASSERT_TRUE(game->PixelOf(*game->Find("Close"), close));
  EXPECT_TRUE(close.x > 0 && close.x < float(GetParam().first) && close.y > 0 && close.y < float(GetParam().second));
}
// One screen much wider than the 1280 by 720 of the other tests (20:9), and one narrower (4:3).
INSTANTIATE_TEST_SUITE_P(Screens, CampaignWindowSizes, testing::Values(std::pair(2400, 1080), std::pair(1024, 768)));

}  // namespace
}  // namespace game
