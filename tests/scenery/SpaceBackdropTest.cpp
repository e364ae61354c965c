// Space behind the screens.
#include <SDL2/SDL_stdinc.h>

#include "app/GameDriver.h"
#include "graphics/GraphicsDevice.h"
#include "graphics/Screen.h"
#include "scene/Scenes.h"
#include "scenery/space/PlanetPictures.h"
#include "scenery/space/SpaceBackdrop.h"
#include "scenery/space/StarsGenerator.h"

namespace game {
namespace {

using engine::GameDriver;
using engine::SceneObject;
using engine::Vec2;
using engine::Vec3;
using testing::IsEmpty;
using View = SpaceBackdropOptions::View;

// Looks about as the camera of a hangar does.
engine::Camera& MakeHangarCamera() {
  SceneObject& pivot = SceneObject::Create("Pivot");
  pivot.Place().SetLocalEuler({12, 22, 0});
  SceneObject& eye = SceneObject::Create("Eye", &pivot);
  eye.Place().SetLocalPosition({0, 0, -20});
  return eye.Add<engine::Camera>();
}

SpaceBackdrop Start(GameDriver& game, View view) {
  // Static, so that the scene's function can fill it without a capture that would dangle once
  // Start has returned. Each call overwrites it, and the caller gets a copy.
  static SpaceBackdrop backdrop;
  engine::Scenes::Register("space", [view] {
    // Only the base view brings its own camera; with null the backdrop provides one, which the
    // menu test reads back.
    backdrop = BuildSpaceBackdrop({.view = view, .camera = view == View::base ? &MakeHangarCamera() : nullptr});
  });
  game.Start("space");
  game.Step(3);
  return backdrop;
}

// To look at them: PICTURES=/tmp game_tests --gtest_filter='*SpacePictures*'
class SpacePictures : public testing::TestWithParam<std::tuple<View, std::pair<int, int>>> {};

TEST_P(SpacePictures, ShowTheBackdrop) {
  const auto [view, size] = GetParam();
  SDL_setenv("SDL_VIDEODRIVER", "offscreen", 1);
  ASSERT_TRUE(engine::GraphicsDevice::Open({.width = size.first, .height = size.second, .waitForDisplay = false}));
  GameDriver game(size.first, size.second);
  Start(game, view);
  EXPECT_THAT(game.Errors(), IsEmpty());
  const char* const folder = std::getenv("PICTURES");
  EXPECT_TRUE(!folder || engine::Screen::Capture(fmt::format("{}/space_{}_{}.png", folder, int(view), size.first)));
}

// Three views times three shapes of screen, 16:9, 20:9 and 4:3, make nine tests.
INSTANTIATE_TEST_SUITE_P(All, SpacePictures,
                         testing::Combine(testing::Values(View::menu, View::intro, View::base),
                                          testing::Values(std::pair(1280, 720), std::pair(2400, 1080),
                                                          std::pair(1024, 768))));

TEST(SpaceBackdropTest, LeavesRoomForTheMenuBesideThePlanet) {
  for (const Vec2 screen : {Vec2(1280, 720), Vec2(2400, 1080), Vec2(1024, 768)}) {
    GameDriver game(int(screen.x), int(screen.y));
    const SpaceBackdrop backdrop = Start(game, View::menu);
    const engine::Transform& planet = backdrop.planet->Place();
    // The planet is a ball of radius 1 in its own space, so these are its left edge and its top.
    const Vec3 left = backdrop.camera->WorldToScreen(planet.PointToWorld({-1, 0, 0}));
    const Vec3 top = backdrop.camera->WorldToScreen(planet.PointToWorld({0, 1, 0}));
    // The left bound goes by the height: at 1024 x 768 the edge must lie between 499 and 819.
    EXPECT_GT(left.x, 0.65f * screen.y) << screen.x;  // the buttons' column is as wide on every screen
    EXPECT_LT(left.x, 0.8f * screen.x) << screen.x;
    EXPECT_NEAR(top.y / screen.y, 0.77f, 0.01f) << screen.x;
  }
}

TEST(PlanetPicturesTest, KnowEveryBodyOfTheGalaxy) {
  for (const char* const name :
       {"mercury",    "venus",      "earth",       "moon",         "mars",      "jupiter",      "ganymede",
        "europa",     "callisto",   "io",          "saturn",       "titan",     "uran",         "neptune",
        "giant_blue", "giant_cyan", "giant_green", "giant_orange", "giant_red", "giant_violet", "watery_A",
        "watery_B",   "watery_C",   "watery_D",    "watery_E",     "watery_F"}) {
    const auto planet = PlanetPictures::InSpace(fmt::format("Planets/planet_space_{}", name), 8);
    ASSERT_TRUE(planet) << name;
    EXPECT_TRUE(planet->Has("_SunDir"));
  }
  // An unknown body and a name without the folder both give null.
  EXPECT_FALSE(PlanetPictures::InSpace("Planets/planet_space_nowhere"));
  EXPECT_FALSE(PlanetPictures::InSpace("earth"));
}

TEST(StarsGeneratorTest, CrowdsStarsAlongTheBandAndSharesThem) {
  GameDriver game;
  Start(game, View::menu);
  const engine::MeshPtr mesh = StarsGenerator::cacheMesh;
  // 3000 stars with four corners each, so star j begins at 4 * j.
  ASSERT_EQ(mesh->positions.size(), 12000u);
  const auto star = [&](size_t j) { return mesh->positions[4 * j]; };
  // The corners share the star's place; which corner it is stands in the red and green of its
  // colour.
  EXPECT_EQ(star(1234), mesh->positions[4 * 1234 + 3]);
  EXPECT_NEAR(glm::length(star(1234)), 6500, 1);
  // Spread evenly over the ball, 55 in 100 stars would lie beyond 0.45 of the radius, about 275 of
  // the 500 counted here; fewer than 25 mean a band.
  const auto high = [&](size_t j) { return std::abs(star(j).y) > 0.45f * 6500; };  // none of the last band is
  int highOnes = 0;
  for (size_t j = 2500; j < 3000; ++j) highOnes += high(j);
  EXPECT_LT(highOnes, 25);
  const engine::Color corner = mesh->colors[4 * 1234 + 2];
  EXPECT_EQ(Vec2(corner.r, corner.g), Vec2(0, 1));
  EXPECT_FLOAT_EQ(corner.b, 0.09f);
  // Indices 6 to 11 are the second star's: two triangles over corners 4 to 7 that share the edge
  // from 4 to 7.
  EXPECT_EQ((std::vector<uint32_t>(mesh->submeshes[0].begin() + 6, mesh->submeshes[0].begin() + 12)),
            (std::vector<uint32_t>{4, 7, 5, 4, 6, 7}));
  Start(game, View::intro);
  // As mesh still holds the first one, its address cannot have been freed and used again, so equal
  // pointers prove the sharing.
  EXPECT_EQ(StarsGenerator::cacheMesh, mesh);
}

}  // namespace
}  // namespace game
