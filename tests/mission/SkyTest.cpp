/*
 * Checks the backdrop of a flight: which planets are chosen, where the main one stands, and when
 * the sun's flare goes out. The planet tests set the player's position in a small galaxy first,
 * since the choice depends on it.
 */
#include "app/GameDriver.h"
#include "flight/pilot/PlaneCamera.h"
#include "mission/effects/LensFlare2.h"
#include "mission/effects/MoveSky.h"
#include "mission/effects/PlanetSprite.h"
#include "physics/Layers.h"
#include "physics/SphereCollider.h"
#include "scenery/light/Weather.h"
#include "universe/SmallGalaxy.h"

namespace game {
namespace {

using engine::SceneObject;
using engine::Vec3;

TEST(Sky, ShowsTheNearestPlanetWithThoseOnItsOrbit) {
  const StarSystemPtr star = BuildSmallGalaxy();
  // The numbers are distances from the star, with P3 at 3000. The moon lies 350 off that orbit and
  // is shown; the far moon lies 450 off and is left out.
  for (const auto& [id, distance] : {std::pair("twin", 3000.0f), {"far moon", 2550.0f}, {"moon", 3350.0f}})
    AddPlace(*star, id, distance, 0, eLocation::planet, eSpaceLocationIcon::moon);
  const Vec3 planet = star->GetLocation("P3")->GetSpacePosition();
  const auto seenFrom = [](Vec3 place, size_t most) {
    Player::spacePosition = place;
    std::vector<std::string> ids;
    for (const SpaceLocationPtr& found : PlanetSprite::FindPlanets(most)) ids.push_back(found->id);
    return ids;
  };
  EXPECT_THAT(seenFrom(planet * 0.99f, 8), testing::ElementsAre("P3", "twin", "moon"));
  EXPECT_THAT(seenFrom(planet * 0.99f, 2), testing::ElementsAre("P3", "twin"));
  // The factor moves the viewer from 3000 to 7351 units out, where no planet is near enough.
  EXPECT_THAT(seenFrom(planet * (7351.0f / 3000), 8), testing::IsEmpty());
}

TEST(Sky, PutsTheMainPlanetBelowAndOnAlternatingSides) {
  engine::GameDriver game;
  Player::spacePosition = BuildSmallGalaxy()->GetLocation("P3_o")->GetSpacePosition();
  std::vector<Vec3> places;
  for (int flight = 0; flight < 2; ++flight) {
    const PlanetSprite& sky = PlanetSprite::Create(SceneObject::Create("Sky"), 1000);
    game.Step();
    EXPECT_FALSE(sky.sprite[1]->IsEnabled());
    places.push_back(sky.sprite[0]->Place().Position());
    EXPECT_NEAR(places.back().y, -750, 1);
  }
  // A negative product means that the two flights had the planet on opposite sides.
  EXPECT_LT(places[0].x * places[1].x, 0);
}

TEST(Sky, FlaresUntilAShipHidesTheSun) {
  engine::GameDriver game;
  PlaneCamera::t = SceneObject::Create("Camera");
  // Turned by 180 degrees, the camera looks along negative z, so the ship placed at z = -900 is
  // straight ahead of it.
  PlaneCamera::t->Place().SetPlace({500, 0, 0}, engine::FromEuler({0, 180, 0}));
  Weather::sun = SceneObject::Create("Sun");
  LensFlare2::Create(SceneObject::Create("Sky").Add<MoveSky>().Object());
  game.StepSeconds(1);
  EXPECT_NEAR(engine::Material::GetGlobalFloat("_FlareMul"), 1, 0.01f);
  SceneObject& ship = SceneObject::Create("Ship");
  ship.SetLayer(engine::Layers::kHull);
  ship.Place().SetPosition({500, 0, -900});
  ship.Add<engine::SphereCollider>().SetRadius(50);
  game.StepSeconds(2);
  EXPECT_LT(engine::Material::GetGlobalFloat("_FlareMul"), 0.05f);
}

}  // namespace
}  // namespace game
