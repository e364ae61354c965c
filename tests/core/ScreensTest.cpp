// Opens each screen of the game in every language and looks for texts that do not fit. To look at the screens:
//   PICTURES=/tmp game_tests --gtest_filter='Sizes/Screens.*'
#include <SDL2/SDL_stdinc.h>

#include "core/ErrorsOf.h"
#include "core/screens/MainMenu.h"
#include "core/screens/Scenes.h"
#include "core/services/Trl.h"
#include "graphics/Camera.h"
#include "graphics/GraphicsDevice.h"
#include "graphics/Screen.h"
#include "graphics/Text3D.h"
#include "mission/dialogue/Dialogue.h"
#include "state/player/Player.h"
#include "state/player/PlayerShip.h"
#include "ui/common/Common.h"
#include "ui/scrolling/MUI_ClippedScroll.h"
#include "universe/fleets/Fleet.h"
#include "universe/fleets/FleetManager.h"

namespace game {
namespace {

class Screens : public testing::TestWithParam<std::pair<int, int>> {
 protected:
  Screens() {
    const auto [width, height] = GetParam();
    if (Folder()) {
      SDL_setenv("SDL_VIDEODRIVER", "offscreen", 1);
      engine::GraphicsDevice::Open({.width = width, .height = height, .waitForDisplay = false, .visible = false});
    }
    game = std::make_unique<engine::GameDriver>(width, height);
    RegisterScenes();
  }

  void Open(const char* scene, double seconds) {
    game->Start(scene);
    game->StepSeconds(seconds);
    Look(scene);
  }
  void Tap(const char* control, const char* name) {
    EXPECT_TRUE(game->Tap(control)) << control;
    game->StepSeconds(0.5);
    Look(name);
  }

  void Scroll(const char* name) {
    const Vec2 size(GetParam().first, GetParam().second);
    game->DragAt(size * Vec2(0.5f, 0.15f), size * Vec2(0.5f, 0.75f));
    game->StepSeconds(0.5);
    Look(name);
  }

  // A text that was shrunk by more than a quarter is hard to read; one beyond the screen cannot be read at all.
  void Look(const std::string& name) {
    const Camera& camera = *SceneObject::Find("MUI_Camera")->Get<Camera>();
    for (const Text3D* text : SceneObject::FindAll<Text3D>()) {
      if (text->text.empty() || !text->IsActive()) continue;
      const std::string what = Trl::GetLanguage() + " " + name + ": " + text->text;
      EXPECT_GE(text->Place().LocalScale().x, 0.75f) << what;
      if (text->Object().GetUpwards<MUI_ClippedScroll>()) continue;  // it may be scrolled out of sight
      const engine::Bounds box = text->WorldBounds();
      const Vec3 low = camera.WorldToScreen(box.min), high = camera.WorldToScreen(box.max);
      EXPECT_TRUE(low.x >= -1 && low.y >= -1 && high.x <= float(engine::Screen::Width()) + 1 &&
                  high.y <= float(engine::Screen::Height()) + 1)
          << what;
    }
    if (Folder())
      engine::Screen::Capture(fmt::format("{}/{}_{}_{}.png", Folder(), name, GetParam().first, Trl::GetLanguage()));
  }
  static const char* Folder() { return std::getenv("PICTURES"); }

  std::unique_ptr<engine::GameDriver> game;
};

TEST_P(Screens, HaveRoomForTheirTexts) {
  const char* const only = std::getenv("ONLY");  // one language
  for (const char* language : {"EN", "DE", "FR", "ES", "PL", "RU", "ZH", "JP"}) {
    if (only && std::string(only) != language) continue;
    Trl::SetLanguage(language);
    Player::DeleteAllSaves(false);
    Open("menu", 3);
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
    Open("intro", Folder() ? 6 : 30);  // pictures take their time
    Open("mission", 3);
    Dialogue::Close();
    game->StepSeconds(0.5);
    Look("flight");
    Player::planes[0]->missingFuel = 120;  // so that there is something to buy
    Player::DockToFleetID(FleetManager::GetPlayerFleet()->GetID());
    Player::Save();
    Open("base", 3);
    Dialogue::Close();
    game->StepSeconds(0.5);
    Look("hangar");
    Open("finished", 3);
  }
  EXPECT_THAT(ErrorsOf(*game), testing::IsEmpty());
}

INSTANTIATE_TEST_SUITE_P(Sizes, Screens,
                         testing::Values(std::pair(1280, 720), std::pair(2400, 1080), std::pair(1024, 768)),
                         [](const auto& info) { return std::to_string(info.param.first); });

}  // namespace
}  // namespace game
