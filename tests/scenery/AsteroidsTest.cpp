// The asteroid field, its far belt and its debris, rings, and the stars of a planet's night.
#include "PlaceStage.h"
#include "base/Random.h"
#include "flight/ship/Masks.h"
#include "flight/ship/PlaneBody.h"
#include "mission/Battlefield.h"
#include "physics/Physics.h"
#include "scenery/space/AsteroidField.h"
#include "scenery/space/AsteroidFieldFar.h"
#include "scenery/space/AsteroidFieldMicro.h"
#include "scenery/space/AsteroidRotator.h"
#include "scenery/space/RemoveBigAsteroids.h"
#include "scenery/space/RingsCreator2.h"
#include "scenery/space/StarsGeneratorForPlanet.h"

namespace game {
namespace {

using engine::MeshRenderer;
using engine::SceneObject;
using engine::Vec3;

// Distances are taken from the origin and headings from +z towards +x, so rock 7 lies 1395 out at
// 18 degrees.
TEST(Asteroids, StandOnASpiralAndCanBeHit) {
  PlaceStage game;
  game.Enter(eLocation::asteroidsField);
  game.Step(2);
  const SceneObject& field = AsteroidField::instance->Object();
  ASSERT_EQ(field.ChildCount(), 220);
  EXPECT_EQ(field.GetAllBelow<AsteroidRotator>().size(), 20u);
  const Vec3 seventh = field.Child(7)->Place().Position();
  EXPECT_NEAR(glm::length(seventh), 1395, 0.1f);
  EXPECT_NEAR(std::atan2(seventh.x, seventh.z) / engine::kDegrees, 18, 0.1f);
  // The ray ends at the rock's middle, so it hits only if a collider on this mask begins nearer
  // than that.
  EXPECT_TRUE(engine::Physics::Raycast({Vec3(0), glm::normalize(seventh)}, 1395, Masks::hullLayerMask));
  for (const SceneObject* rock : field.Children()) EXPECT_GT(glm::length(rock->Place().Position()), 649);
}

// In the second case no step follows the Add, so the field must go inactive at once and not on the
// next frame.
TEST(Asteroids, MakeRoomWhoeverComesFirst) {
  for (const bool before : {true, false}) {
    PlaceStage game;
    if (before) SceneObject::Create("Station").Add<RemoveBigAsteroids>();
    SceneObject::Copy(*Location::GetLocationPrefab(eLocation::asteroidsField));
    game.Step();
    if (!before) SceneObject::Create("Station").Add<RemoveBigAsteroids>();
    EXPECT_FALSE(AsteroidField::instance->IsActive());
  }
}

TEST(Asteroids, AreMergedOnceAndLeaveNoStrayRock) {
  PlaceStage game;
  engine::MeshPtr firstBelt, firstDebris;
  // The second visit must get the very meshes of the first, compared by pointer.
  for (int visit = 0; visit < 2; ++visit) {
    const SceneObject& place = game.Enter(eLocation::asteroidsField);
    game.Step(2);
    const SceneObject &belt = *place.Child("Far belt"), &debris = *place.Child("Debris");
    EXPECT_EQ(belt.ChildCount(), 0);
    ASSERT_EQ(debris.GetAllBelow<MeshRenderer>().size(), 4u);
    if (!firstBelt)
      std::tie(firstBelt, firstDebris) =
          std::pair(belt.Get<MeshRenderer>()->mesh, debris.GetBelow<MeshRenderer>()->mesh);
    EXPECT_EQ(belt.Get<MeshRenderer>()->mesh, firstBelt);
    // One chunk gave the mesh and child 3 is compared with it, so the chunks must share it even
    // within one visit.
    EXPECT_EQ(debris.Child(3)->Get<MeshRenderer>()->mesh, firstDebris);
  }
  EXPECT_EQ(firstBelt->TriangleCount(), 20u * (1100 + 16));
  EXPECT_EQ(firstDebris->TriangleCount(), 20u * 35);
}

TEST(Asteroids, StreamPastTheShipOneChunkASecond) {
  Battlefield field({eShip::P_fighter_A}, "AF1");
  field.AddFleet("Patrol", eNation::player, {{eShip::CI_fighter, 1}});  // one only lands where a fleet is
  field.Start();
  field.game.StepSeconds(1);
  PlaneBody& ship = *PlayerSquadron::GetPlaneBody();
  // With its body switched off the ship stays where the test puts it, and the count below depends
  // on time alone.
  ship.SetEnabled(false);
  // Counts the chunks that are 450 in front of the ship and face it. toShip runs from chunk to
  // ship, so a chunk ahead gives -450 along the ship's forward, and adding 450 leaves about 0.
  const auto chunksAhead = [&] {
    return std::ranges::count_if(SceneObject::FindFirst<AsteroidFieldMicro>()->chunk, [&](const auto& chunk) {
      const Vec3 toShip = ship.Place().Position() - chunk->Place().Position();
      return std::abs(glm::dot(toShip, ship.Place().Forward()) + 450) < 1 &&
             engine::AngleBetween(toShip, chunk->Place().Forward()) < 1;
    });
  };
  // The jump leaves the chunks behind. One is back in place after 1.01 s and four after 4.11 s,
  // each time just past the full second.
  ship.Place().Move({0, 3000, 0});
  field.game.StepSeconds(1.01);
  EXPECT_EQ(chunksAhead(), 1);
  field.game.StepSeconds(3.1);
  EXPECT_EQ(chunksAhead(), 4);
}

TEST(Asteroids, NeverSurroundAShipAtItsStart) {
  Battlefield field({eShip::P_fighter_A, eShip::P_bomber_B}, "AF1");
  field.AddFleet("Patrol", eNation::player, {{eShip::CI_fighter, 1}});
  for (int start = 0; start < 40; ++start) {
    const engine::Random::Seeded draws(start);
    field.Start();
    for (const engine::Ref<PlaneBody>& ship : PlayerSquadron::GetPlanes())
      for (const SceneObject* rock : AsteroidField::instance->Object().Children()) {
        const engine::Bounds stone = rock->Get<MeshRenderer>()->WorldBounds();
        // How far the ship is outside the rock's box on each axis, negative within its span. One
        // axis above 50 is enough: with a box 200 wide and the ship 160 from its middle in x,
        // gap.x is 160 - 100 = 60.
        const Vec3 gap = glm::abs(ship->Place().Position() - stone.Center()) - stone.Size() / 2.0f;
        ASSERT_TRUE(!rock->IsActive() || std::max({gap.x, gap.y, gap.z}) > 50) << "start " << start;
      }
  }
}

TEST(Rings, LeaveTwoQuadsOutOfAnOpenOneAndTurnTheirShadow) {
  PlaceStage game;
  SceneObject& object = SceneObject::Create("Ring");
  const auto& renderer = object.Add<MeshRenderer>();
  auto& ring = object.Add<RingsCreator2>();
  ring.gap = 16;
  ring.scaleUV2ToRadius = 10;
  ring.shadowAngle = 90;
  ring.Init(25, 50);
  EXPECT_EQ(renderer.mesh->TriangleCount(), 2u * 254);
  // Each step has two vertices, so this is the second one of step 68. The gap adds its 16 to the
  // 256 segments to make 272.
  EXPECT_LT(glm::distance(renderer.mesh->positions[2 * 68 + 1], Vec3(5, 0, 0)), 1e-3f);  // a quarter of 272 steps
  EXPECT_LT(glm::distance(renderer.mesh->uv2[0], engine::Vec4(0.625f, 0.5f, 0, 0)), 1e-4f);
  // The size of the mesh is settled by the first Init. A later change of segments is reported, and
  // the 512 vertices, two for each of 256 segments, stay.
  ring.segments = 8;
  ring.Init();
  EXPECT_EQ(renderer.mesh->positions.size(), 512u);
  EXPECT_THAT(game.Errors(), testing::ElementsAre("Cannot allocate new segments 8, current is 256"));
}

TEST(NightSky, HasItsOwnStarsWellAboveTheHorizon) {
  PlaceStage game;
  for (const eLocation kind : {eLocation::space, eLocation::surface_mercury}) game.Enter(kind);
  game.Step();
  const engine::Mesh& stars = *SceneObject::FindFirst<StarsGeneratorForPlanet>()->Object().Get<MeshRenderer>()->mesh;
  EXPECT_EQ(stars.TriangleCount(), 2000u);
  EXPECT_GE(stars.GetBounds().min.y, 0.2f * 6500);
  EXPECT_EQ(engine::Material::GetGlobalFloat("_starsScale"), 4 * PlaneCamera::currentFOV);
}

}  // namespace
}  // namespace game
