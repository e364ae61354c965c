// Draws places with a fighter before the camera. Baking their pictures takes a processor seconds, so only one of each
// family is drawn unless pictures are asked for: PICTURES=/tmp game_tests --gtest_filter='*PlaceViews*'
#include <SDL2/SDL_stdinc.h>

#include "PlaceStage.h"
#include "graphics/GraphicsDevice.h"
#include "graphics/Screen.h"
#include "scenery/models/ModelObject.h"
#include "scenery/places/PlaceData.h"

namespace game {
namespace {

std::vector<eLocation> KindsToDraw() {
  return std::getenv("PICTURES") ? PlaceStage::Kinds()
                                 : std::vector{eLocation::asteroidsField, eLocation::earth_winter};
}

class PlaceViews : public testing::TestWithParam<eLocation> {};

TEST_P(PlaceViews, AreDrawnWithoutErrors) {
  const char* const folder = std::getenv("PICTURES");
  SDL_setenv("SDL_VIDEODRIVER", "offscreen", 1);
  ASSERT_TRUE(engine::GraphicsDevice::Open({.width = 160, .height = 90, .waitForDisplay = false}));
  PlaceStage game;
  game.Enter(GetParam());
  std::vector<float> view = PlaceData::Of(GetParam())["view"].Numbers(6);
  PlaceStage::Eye().SetPlace({view[0], view[1], view[2]}, engine::FromEuler({-view[4], view[3], -view[5]}));
  CreateModel("fighter", "player", PlaneCamera::t.Get()).Place().SetLocalPosition({0, -7, 19});
  game.Step(PlaceStage::kFramesToBuild);
  EXPECT_THAT(game.Errors(), testing::IsEmpty());
  EXPECT_TRUE(!folder ||
              engine::Screen::Capture(fmt::format("{}/place_{}.png", folder, engine::NameOf(GetParam())), 8));
}

INSTANTIATE_TEST_SUITE_P(All, PlaceViews, testing::ValuesIn(KindsToDraw()),
                         [](const auto& test) { return engine::NameOf(test.param); });

}  // namespace
}  // namespace game
