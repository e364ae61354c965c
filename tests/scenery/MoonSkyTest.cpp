// What stands over the land of airless moons.
#include <SDL2/SDL_stdinc.h>

#include "PlaceStage.h"
#include "graphics/GraphicsDevice.h"
#include "graphics/RenderFrame.h"
#include "graphics/RenderTexture.h"
#include "scenery/places/SkyBody.h"
#include "universe/SmallGalaxy.h"

namespace game {
namespace {

using engine::SceneObject;

TEST(MoonSky, ShowsTheMoonsOwnPlanet) {
  PlaceStage game;
  // An empty name leaves the player where they are, which serves the case without a known place.
  // The reference holds until the next call, as Enter starts a fresh scene; so each body is
  // checked before the next one is asked for.
  const auto shownFrom = [&](const char* moon) -> const SkyBody& {
    if (*moon) Player::spacePosition = SpaceMap::GetCurrentStarSystem()->GetLocation(moon)->position;
    game.Enter(eLocation::surface_ganymede);
    return *SceneObject::FindFirst<SkyBody>();
  };
  EXPECT_EQ(shownFrom("").body, "sky_jupiter") << "where nothing is known";

  const StarSystemPtr star = BuildSmallGalaxy();
  using enum eSpaceLocationIcon;
  // Each moon shares the 90 or 270 of its own planet, so the two pairs lie apart. Only P5 gets a
  // ring, which must show beside its body and not beside that of P6.
  AddPlace(*star, "P5", 2000, 90, eLocation::planet, giant_green)->AddRing(eRing::random);
  AddPlace(*star, "P5M1", 2100, 90, eLocation::planet, ganymede);
  AddPlace(*star, "P6", 2000, 270, eLocation::planet, jupiter);
  AddPlace(*star, "P6M1", 2100, 270, eLocation::planet, ganymede);
  const SkyBody& green = shownFrom("P5M1");
  EXPECT_EQ(green.body, "giant_green");
  EXPECT_TRUE(green.Object().Child("Ring"));
  const SkyBody& tan = shownFrom("P6M1");
  EXPECT_EQ(tan.body, "sky_jupiter");
  EXPECT_FALSE(tan.Object().Child("Ring"));
}

TEST(MoonSky, IsBlackDownToTheLandSeenFromAbove) {
  // SDL reads the variable as its video starts, so it is set before the device opens.
  SDL_setenv("SDL_VIDEODRIVER", "offscreen", 1);
  ASSERT_TRUE(engine::GraphicsDevice::Open({.width = 64, .height = 64, .waitForDisplay = false}));
  PlaceStage game;
  game.Enter(eLocation::surface_europa);
  PlaceStage::Eye().SetPlace({0, 3000, 0}, engine::FromEuler({8, 180, 0}));  // a little below the level of the eye
  game.Step(PlaceStage::kFramesToBuild);
  engine::RenderTexture picture(64, 64);
  ASSERT_TRUE(engine::RenderFrame::DrawTo(picture));
  picture.ReadBack();
  // The middle of the picture looks 8 degrees below level and must still be dark.
  EXPECT_LT(picture.GetPixel(32, 32).b, 0.15f);
  EXPECT_GT(picture.GetPixel(32, 2).b, 0.3f) << "there is the land";
}

}  // namespace
}  // namespace game
