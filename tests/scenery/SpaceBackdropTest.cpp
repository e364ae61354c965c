// Space behind the screens.
#include <SDL2/SDL_stdinc.h>

#include "app/GameDriver.h"
#include "graphics/GraphicsDevice.h"
#include "graphics/Screen.h"
#include "scene/Scenes.h"
#include "scenery/PlanetPictures.h"
#include "scenery/SpaceBackdrop.h"

namespace game {
namespace {

using engine::GameDriver;
using testing::IsEmpty;
using View = SpaceBackdropOptions::View;

// To look at them: PICTURES=/tmp game_tests --gtest_filter='*SpacePictures*'
class SpacePictures : public testing::TestWithParam<std::tuple<View, std::pair<int, int>>> {};

TEST_P(SpacePictures, ShowTheBackdrop) {
  const auto [view, size] = GetParam();
  SDL_setenv("SDL_VIDEODRIVER", "offscreen", 1);
  ASSERT_TRUE(engine::GraphicsDevice::Open({.width = size.first, .height = size.second, .waitForDisplay = false}));
  engine::Scenes::Register("space", [view = view] {
    SpaceBackdropOptions options{.view = view};
    BuildSpaceBackdrop(options);
  });
  GameDriver game(size.first, size.second);
  game.Start("space");
  game.Step(3);
  EXPECT_THAT(game.Errors(), IsEmpty());
  const char* const folder = std::getenv("PICTURES");
  EXPECT_TRUE(!folder || engine::Screen::Capture(fmt::format("{}/space_{}_{}.png", folder, int(view), size.first)));
}

INSTANTIATE_TEST_SUITE_P(All, SpacePictures,
                         testing::Combine(testing::Values(View::menu, View::intro),
                                          testing::Values(std::pair(1280, 720), std::pair(2400, 1080),
                                                          std::pair(1024, 768))));

}  // namespace
}  // namespace game
