// Trees: where they are planted, their shadows, and where they hurt.
#include "PlaceStage.h"
#include "base/Log.h"
#include "base/Random.h"
#include "flight/ship/PlaneBody.h"
#include "mission/Battlefield.h"
#include "physics/BoxCollider.h"
#include "scenery/forest/ForestChunk.h"
#include "scenery/forest/ForestGenerator.h"
#include "scenery/forest/ForestLightEvaluation.h"
#include "scenery/forest/TreeCollision.h"
#include "scenery/forest/spare/TreeGenerator.h"

namespace game {
namespace {

using engine::Curve;
using engine::Material;
using engine::MeshRenderer;
using engine::SceneObject;
using engine::Vec3;

// The members are made in the order they are declared: the stage first, then the forest in it,
// then the chunk taken from the forest. Each test starts with an empty forest.
class Forest : public testing::Test {
 protected:
  static SceneObject& AddGround(Vec3 middle, float width) {
    SceneObject& ground = SceneObject::Create("Ground");
    ground.SetLayer(engine::Layers::kGround);
    ground.Place().SetPosition(middle);
    // The box has no height, so its surface lies exactly at the y of its middle.
    ground.Add<engine::BoxCollider>().SetSize({width, 0, width});
    return ground;
  }

  PlaceStage game;
  ForestGenerator& forest = SceneObject::Create("Forest").Add<ForestGenerator>();
  ForestChunk& chunk = *forest.chunk[10];  // from 0 to 2000 in x and z
};

TEST_F(Forest, KeepsTreesApartAndRoomForTowns) {
  // Trees need 17 between them: those at 516.9 and 483.1 are 16.9 from the first and are refused,
  // the one at 517 is kept.
  for (const float x : {500.0f, 516.9f, 517.0f, 483.1f}) ForestGenerator::AddTree({x, 20, 500});
  EXPECT_EQ(chunk.posArr.size(), 2u);
  for (int i = 0; i < 2500; ++i) ForestGenerator::AddTree(Vec3(i % 50 * 30, 20, i / 50 * 30));
  EXPECT_EQ(chunk.posArr.size(), 1500u);
  // Town trees may go up to 1600, which leaves them 100 places when ordinary trees have filled
  // their 1500. They also skip the distance check, as all stand on one spot.
  for (int i = 0; i < 200; ++i) ForestGenerator::AddTreeTown({500, 20, 500});
  EXPECT_EQ(chunk.posArr.size(), 1600u);
}

TEST_F(Forest, OffersPlacesAlongLinesAndRoundPoints) {
  // Counts the places offered by the random numbers used, two for each place. What is left of the
  // script is drawn off afterwards so that it cannot reach the next call.
  const auto draws = [](auto offer) {
    engine::Random::Script(std::vector<double>(60, 0));
    offer();
    const int taken = 60 - engine::Random::ScriptedLeft();
    while (engine::Random::ScriptedLeft()) engine::Random::Value();
    return taken / 2;
  };
  // A line shorter than 30 offers nothing.
  for (const auto& [length, places] : {std::pair(29.99f, 0), {30, 1}, {61, 3}})
    EXPECT_EQ(draws([length = length] { ForestGenerator::AddTreesOnLine(Vec3(0), {length, 0, 0}); }), places);
  // The flag chooses between 25 places and 9, and a point beyond 4000 gets none.
  EXPECT_EQ(draws([] { ForestGenerator::AddTreesAroundPos({3999, 0, 0}, true); }), 25);
  EXPECT_EQ(draws([] { ForestGenerator::AddTreesAroundPos({0, 0, 900}, false); }), 9);
  EXPECT_EQ(draws([] { ForestGenerator::AddTreesAroundPos({4001, 0, 0}, true); }), 0);
}

TEST_F(Forest, PlantsOnGentleGroundOnlyAndDrawsFromFarToNear) {
  AddGround({500, 30, 500}, 400);
  AddGround({400, 31, 400}, 20).SetTag("Road");
  AddGround({1000, 50, 1000}, 50).Place().SetEuler({36, 0, 0});
  // Only the first two can stand. The third falls on the road, the fourth on a slope of 36
  // degrees, and the fifth has no ground below it.
  for (const Vec3 at : {Vec3(450, 0, 600), {600, 0, 450}, {400, 0, 400}, {1000, 0, 1000}, {1500, 0, 1500}})
    ForestGenerator::AddTree(at);
  game.Step(11);
  // Depth is measured along the heading. At 44 degrees the tree at (450, 600) is about 744 deep
  // and the other 741, so it comes first; at 45 they are level and the order has changed.
  for (const auto& [heading, farthest] :
       {std::pair(44.0f, Vec3(450, 30, 600)), {45, {600, 30, 450}}, {180, {600, 30, 450}}, {314, {450, 30, 600}}}) {
    PlaceStage::Eye().SetEuler({10, heading, 0});
    game.Step();
    const engine::Mesh& mesh = *chunk.Object().Get<MeshRenderer>()->mesh;
    ASSERT_EQ(mesh.TriangleCount(), 4u);
    // The first vertex belongs to the tree drawn first, which must be the farthest. Its y of 30
    // comes from the ground, not from AddTree.
    EXPECT_LT(glm::distance(chunk.Place().PointToWorld(mesh.positions[0]), farthest), 0.01f) << heading;
  }
}

TEST_F(Forest, ThrowsShadowsAwayFromTheSun) {
  ForestGenerator::AddTree(Vec3(0));
  // The tree stands at pixel 512. The one before it stays fully lit, and the shadow runs towards
  // +x until it ends at 516.
  int x = 511;
  for (const float shade : {1.0f, 0.4f, 0.3f, 0.5f, 0.7f, 1.0f})
    EXPECT_NEAR(Material::GetGlobalTexture("_Shadows")->GetPixel(x++, 512).r, shade, 0.01f);
}

TEST_F(Forest, HurtsWithinACrownOfItsOwnCell) {
  for (const Vec3 foot : {Vec3(20, 5, 20), {48, 5, 120}, {3000, 5, 0}}) TreeCollision::Add(foot);
  // The reach is just under 10 sideways and 10 up from the foot. The point at x = 51 is only 3
  // from the tree at 48 but in another cell, and neighbouring cells are not searched.
  for (const auto& [at, hurts] : {std::pair(Vec3(29.9f, 15, 20), true),
                                  {{30, 15, 20}, false},
                                  {{20, 15.1f, 20}, false},
                                  {{51, 15, 120}, false},
                                  {{2999, 15, 0}, false}})
    EXPECT_EQ(TreeCollision::Check(at), hurts) << at.x << " " << at.y;
  // With the tree from above this cell would hold 129, which is past its limit and must be logged.
  for (int i = 0; i < 128; ++i) TreeCollision::Add({20, 5, 20});
  EXPECT_TRUE(engine::Log::Contains("tree in chunk>127"));
}

TEST_F(Forest, IsLitOnTheSideOfTheSun) {
  // This curve returns its input, so the 0.707 of light falling at 45 degrees shows up unchanged
  // except for the halving. The far side is held at exactly 0 and does not go negative.
  forest.Object().Add<ForestLightEvaluation>().directS = Curve::Line(-1, -1, 1, 1);
  game.Step(5);  // the light goes toward +x and +z, and without weather it is night
  EXPECT_NEAR(Material::GetGlobalColor("_PalmLightL").r, 0.707f / 2, 0.01f);
  EXPECT_EQ(Material::GetGlobalColor("_PalmLightR").r, 0);
}

TEST(ForestFlight, DrawsTheTreesLastThatTheShipFliesLowAmong) {
  Battlefield field({eShip::P_fighter_A}, "P3_winter");
  field.AddFleet("Patrol", eNation::player, {{eShip::CI_fighter, 1}});  // one only lands where a fleet is
  field.Start();
  field.game.StepSeconds(1);
  const ForestChunk& chunk = *ForestGenerator::instance->chunk[5];
  PlaneBody& ship = *PlayerSquadron::GetPlaneBody();
  ship.SetEnabled(false);
  // A higher queue is drawn later. Only the chunk below the low ship moves up, and it must return
  // to 3000 once the ship is high.
  for (const auto& [above, queue] : {std::pair(100.0f, 3002), {400, 3000}}) {
    ship.Place().SetPosition(chunk.posArr[chunk.posArr.size() / 2] + engine::kUp * above);
    field.game.StepSeconds(2);
    EXPECT_EQ(chunk.Object().Get<MeshRenderer>()->GetMaterial()->Queue(), queue);
    EXPECT_EQ(ForestGenerator::instance->chunk[15]->Object().Get<MeshRenderer>()->GetMaterial()->Queue(), 3000);
  }
}

TEST(LeafTrees, FillTheirOutlineLightOutsideAndFromFarToNear) {
  PlaceStage game;
  auto& tree = PlaceStage::Make<TreeGenerator>([](TreeGenerator& made) {
    made.shape = Curve::Line(0, 1, 1, 0);
    made.fullShadow = Curve::Line(0, 0.2f, 1, 0.2f);
    made.fullLight = Curve::Line(0, 0.6f, 1, 0.6f);
  });
  tree.Init();
  // With no leaves the checks in the loop would pass without testing anything.
  ASSERT_GT(tree.leaves.size(), 100u);
  EXPECT_EQ(tree.Object().Get<MeshRenderer>()->mesh->TriangleCount(), 2 * tree.leaves.size());
  float before = INFINITY;
  for (const TreeGenerator::TreeLeaf& leaf : tree.leaves) {
    const float outward = std::hypot(leaf.pos.x, leaf.pos.z) / 6, distance = glm::distance(leaf.pos, Vec3(100));
    // The outline narrows evenly from a radius of 6 at the foot to nothing at 15, so at a height
    // of 7.5 a leaf may be 3 from the trunk.
    EXPECT_LE(outward, 1.001f - leaf.pos.y / 15);
    // Inside 0.2 of the radius the light is 0.5 and from 0.6 outwards it is 1; between them any
    // value passes.
    EXPECT_TRUE(outward < 0.2f ? leaf.light == 0.5f : outward < 0.6f || leaf.light == 1);
    EXPECT_LE(distance, before);
    before = distance;
  }
}

}  // namespace
}  // namespace game
