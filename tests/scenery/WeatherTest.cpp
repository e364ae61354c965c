// Light, clouds, reflections and the size of the scene's picture.
#include <SDL2/SDL_stdinc.h>

#include "PlaceStage.h"
#include "base/Random.h"
#include "core/testers/TestingHelper.h"
#include "graphics/GraphicsDevice.h"
#include "graphics/MeshRenderer.h"
#include "graphics/Screen.h"
#include "physics/BoxCollider.h"
#include "scenery/light/CloudArea.h"
#include "scenery/light/ColorSetup.h"
#include "scenery/light/DistantClouds.h"
#include "scenery/light/GraphicQuality.h"
#include "scenery/light/RenderCubemap.h"
#include "scenery/light/TestShader.h"
#include "scenery/light/Weather.h"
#include "scenery/light/spare/ComputeDiffuseEnvironmentMap.h"
#include "scenery/space/DrawPicture.h"
#include "scenery/space/SpaceSky.h"
#include "ui/builders/Build.h"

namespace game {
namespace {

using engine::Material;
using engine::MeshRenderer;
using engine::SceneObject;
using engine::Vec2;
using engine::Vec3;

// The driver is named before Open so that SDL finds it when it starts its video, and the last
// argument 1 replaces a value already set. ASSERT_TRUE leaves just this function, so a calling
// test goes on even if no window opened.
void OpenSmallWindow() {
  SDL_setenv("SDL_VIDEODRIVER", "offscreen", 1);
  ASSERT_TRUE(engine::GraphicsDevice::Open({.width = 64, .height = 64, .waitForDisplay = false}));
}

TEST(Weathers, ThrowTreeShadowsByTheSunsHeadingAndTakeTheirHazeAway) {
  PlaceStage game;
  // The headings 200 and 201 lie one degree apart but give different steps, which pins the place
  // where shadows turn from -y to -x.
  for (const auto& [heading, step] : {std::pair(135.0f, Vec2(1, 0)), {200, {0, -1}}, {201, {-1, 0}}}) {
    auto& weather = PlaceStage::Make<Weather>([heading = heading](Weather& made) {
      made.sunLight = made.Object();
      made.Place().SetEuler({20, heading, 0});
      made.fogEnd = 900;
    });
    game.Step();
    EXPECT_EQ(Weather::lightmapSunDir, step) << heading;
    EXPECT_FALSE(Weather::IsNight());
    EXPECT_GT(Material::GetGlobalVector("uFog").z, 0);
    // The direction and the fog are global, so the object must go at once: the two checks below
    // run without another step, and the next heading starts with no weather left over.
    SceneObject::DestroyNow(&weather.Object());
    EXPECT_EQ(Material::GetGlobalVector("uFog").z, 0);
    EXPECT_TRUE(Weather::IsNight());
  }
}

TEST(Weathers, AskForTheirCloudsUnlessTheyAreADesert) {
  for (const bool desert : {false, true}) {
    PlaceStage game;
    const auto& close = SceneObject::Create("Close").Add<CloudArea>();
    const auto& distant = SceneObject::Create("Distant").Add<DistantClouds>();
    PlaceStage::Make<Weather>([&](Weather& made) {
      made.closeCloudsNum = 3;
      made.distantCloudsNum = 20;
      made.updateNow = desert;
    });
    game.Step(11);
    // With closeCloudsNum at 3 the area holds 15 segments. A desert leaves it empty and inactive,
    // while the distant clouds keep their 32 triangles either way.
    EXPECT_EQ(close.segments.size(), desert ? 0u : 15u);
    EXPECT_EQ(close.IsActive(), !desert);
    EXPECT_EQ(distant.Object().Get<MeshRenderer>()->mesh->TriangleCount(), 32u);
    EXPECT_EQ(Material::GetGlobalFloat("_FogStart"), desert ? 400 : 0);
  }
}

TEST(Clouds, StayAboveTheHills) {
  PlaceStage game;
  SceneObject& hill = SceneObject::Create("Hill");
  hill.SetLayer(engine::Layers::kGround);
  hill.Place().SetPosition({0, 100, 0});
  hill.Add<engine::BoxCollider>().SetSize({900, 0, 900});
  // The hill lies at height 100. A cloud put at 200 is raised to 450, which is 350 above the
  // ground, and one at 500 is already higher than that and keeps its height.
  for (const auto& [height, lifted] : {std::pair(200.0f, 450.0f), {500, 500}}) {
    CloudArea::CloudSegment cloud;
    cloud.Init(0, {0, height, 0});
    EXPECT_NEAR(cloud.offset.y, lifted, 0.5f);
  }
}

TEST(Clouds, AreDrawnFromFarToNearEvenAfterASortWasCutShort) {
  PlaceStage game;
  auto& clouds = SceneObject::Create("Clouds").Add<CloudArea>();
  CloudArea::Create(20);
  for (const Vec3 eye : {Vec3(4000, 0, 0), Vec3(-3000, 0, 2000)}) {
    // Switching the object off and on interrupts whatever sort is under way. The three seconds
    // after the eye has moved must then be enough for a complete new one.
    clouds.Object().SetActive(false);
    clouds.Object().SetActive(true);
    PlaceStage::Eye().SetPosition(eye);
    game.StepSeconds(3);
    const engine::Mesh& mesh = *clouds.Object().Get<MeshRenderer>()->mesh;
    // This comes before the order check because an empty index list would count as sorted.
    ASSERT_EQ(mesh.TriangleCount(), 120u);
    // The distance is taken for each index, not for each triangle, so it may not grow between the
    // corners of one cloud either. Positions are compared with the eye directly, without the
    // transform of the clouds' object.
    EXPECT_TRUE(std::ranges::is_sorted(mesh.submeshes[0], std::greater(),
                                       [&](uint32_t corner) { return glm::distance(mesh.positions[corner], eye); }));
  }
}

TEST(Reflections, ShowTheSkyOnItsSideSharpAndBlurred) {
  OpenSmallWindow();
  PlaceStage game;
  auto& lamp = SceneObject::Create("Lamp").Add<MeshRenderer>();
  lamp.Object().SetLayer(engine::Layers::kSky);
  lamp.Place().SetPosition({0, 0, 100});
  lamp.mesh = MakeSquare(50);
  lamp.SetMaterial(std::make_shared<Material>("unlit"));
  auto& box = SceneObject::Create("Blur").Add<MeshRenderer>();
  box.mesh = SpaceSky::Box();
  box.margin = INFINITY;
  box.SetMaterial(std::make_shared<Material>("cube_blur"));
  box.Object().Add<RenderCubemap>();
  game.Step(7);
  // Reads the red value in the middle row of a face, with across running from 0 at one edge to 1
  // at the other.
  const auto light = [](const char* name, int face, float across) {
    auto& cube = static_cast<engine::CubeTexture&>(*Material::GetGlobalTexture(name));
    cube.ReadBack();
    return cube.GetFacePixel(face, int(across * float(cube.Size())), cube.Size() / 2).r;
  };
  constexpr int kAhead = 4, kBehind = 5;
  EXPECT_EQ(light("_SkyCubeGlass", kAhead, 0.5f), 1);
  // A face spans 90 degrees, so at the lamp's distance of 100 it covers 200 units. A tenth of the
  // way across is 80 from the middle, beyond the square of 50: dark in the sharp cube, but lit in
  // the blurred one.
  EXPECT_LT(light("_SkyCubeGlass", kAhead, 0.1f), 0.05f);
  EXPECT_GT(light("_SkyCubeBlur", kAhead, 0.1f), 0.12f);
  EXPECT_LT(light("_SkyCubeBlur", kBehind, 0.5f), 0.05f);
  EXPECT_FALSE(box.IsEnabled() || SceneObject::Find("CubemapCamera"));
}

TEST(Reflections, CountWhiteTwentyTimesInDiffuseLight) {
  const auto diffuseUnder = [](float lamp) {
    engine::CubeTexture sky(3);
    sky.SetFacePixel(2, 1, 1, {lamp, lamp, lamp});
    const auto result = ComputeDiffuseEnvironmentMap::computeFilteredCubeMap(sky);
    // Face 3 looks away from the lit face 2, so no light may reach it.
    EXPECT_EQ(result->GetFacePixel(3, 1, 1).r, 0);
    return result->GetFacePixel(2, 1, 1).r;
  };
  // The numbers fit a weighted mean in which the lit pixel has about a seventh of the weight: 0.98
  // / 7 = 0.14. If full white counts twenty times in both the sum and the divisor, the result is
  // 20 / (20 + 6) = 0.77.
  EXPECT_NEAR(diffuseUnder(0.98f), 0.14f, 0.02f);
  EXPECT_NEAR(diffuseUnder(1), 0.77f, 0.02f);
}

TEST(ScenePicture, FollowsTheDensityOfTheScreenAndTheTestersSwitches) {
  PlaceStage game;
  auto& camera = *PlaneCamera::t->Get<engine::Camera>();
  const ColorSetup& setup = ColorSetup::Create(camera, Build::UiCamera());
  for (const auto& [density, size] : {std::pair(0.0f, "1280x720"), {200, "1280x720"}, {1000, "320x180"}}) {
    engine::Screen::SetDensity(density);
    ColorSetup::Change();
    EXPECT_EQ(ColorSetup::GetResolutionText(), size);
    EXPECT_EQ(fmt::format("{}x{}", camera.PictureWidth(), camera.PictureHeight()), size);
  }
  // The density of 1000 from the last turn still holds, so the picture stays at a quarter of the
  // screen: 2000 / 4 = 500.
  engine::Screen::SetHeadlessSize(2000, 1000);
  auto& testers = SceneObject::Create("Testers").Add<TestingHelper>();
  testers.HideUI(true);
  game.Step();
  EXPECT_EQ(camera.PictureWidth(), 500);
  EXPECT_TRUE(setup.quad->IsActive());
  testers.dontUseColorSetup = true;
  game.Step();
  // One check covers three conditions: the camera has no target, the quad is off and the shared
  // texture is gone.
  EXPECT_FALSE(camera.target || setup.quad->IsActive() || ColorSetup::renderTexture);
}

TEST(ShaderProbe, FindsTheBetterShadersByALightPixel) {
  EXPECT_EQ(TestShader::DetailFor({0.03f, 0.03f, 0.03f}), 200);
  OpenSmallWindow();
  PlaceStage game;
  // Starting from 0 proves that the 300 below comes from the probe, which also has to remove its
  // own object within the one step.
  GraphicQuality::maxShadersLOD = 0;
  TestShader::Create();
  game.Step();
  EXPECT_EQ(GraphicQuality::maxShadersLOD, 300);
  EXPECT_FALSE(SceneObject::Find("TestShader"));
}

}  // namespace
}  // namespace game
