// Terrain, towns, houses, and what moves on the ground.
#include <set>

#include "PlaceStage.h"
#include "base/Log.h"
#include "base/Random.h"
#include "graphics/MeshRenderer.h"
#include "physics/MeshCollider.h"
#include "scene/Time.h"
#include "scenery/ground/HouseGen.h"
#include "scenery/ground/TerrainGen4.h"
#include "scenery/ground/TerrainRefinement.h"
#include "scenery/ground/TownGenerator.h"
#include "scenery/ground/TrackVehicle.h"
#include "scenery/ground/TrackVehicleBoat.h"
#include "scenery/ground/Windsock.h"
#include "scenery/ground/spare/TerrainHeight.h"
#include "scenery/ground/spare/WaterPatchGenerator.h"

namespace game {
namespace {

using engine::Color;
using engine::MeshRenderer;
using engine::SceneObject;
using engine::Vec2;
using engine::Vec3;

// Makes one child named Point under the parent for each position. The references come back in the
// order of the list, and the tests count on that: a track, a house and a windsock all read their
// points by index.
std::vector<engine::Ref<SceneObject>> PointsBelow(SceneObject& parent, std::initializer_list<Vec3> positions) {
  std::vector<engine::Ref<SceneObject>> points;
  for (const Vec3 at : positions) points.emplace_back(SceneObject::Create("Point", &parent))->Place().SetPosition(at);
  return points;
}

// Four stripes, from west to east.
const engine::Mesh& TerrainOf(std::array<Color, 4> stripes, bool removeWater = false) {
  // The height picture is one row of 256 pixels, so the land changes from west to east but not
  // from north to south. Whole-number division and the clamp give pixels 0 to 111 the first
  // stripe, 112 to 127 the second, 128 to 143 the third and the rest the fourth. Pixel 120, for
  // example, gives (120 - 96) / 16 = 1.
  auto& terrain = PlaceStage::Make<TerrainGen4>([&](TerrainGen4& made) {
    made.Object().Add<MeshRenderer>();
    made.Object().Add<engine::MeshCollider>();
    made.hmap = std::make_shared<engine::Texture>(256, 1);
    for (int x = 0; x < 256; ++x) made.hmap->SetPixel(x, 0, stripes[size_t(std::clamp((x - 96) / 16, 0, 3))]);
    made.scale = {0, 900, 0};
    made.removeWater = removeWater;
  });
  // Init is called by hand, so the mesh is there without a single frame being stepped. What comes
  // back is a reference to the terrain's own mesh, which the caller must not keep longer than the
  // terrain.
  terrain.Init();
  return *terrain.mesh;
}

TEST(Terrain, StaysWithoutCracksAndWithinItsLimitOnRoughLand) {
  // The land is made of waves up to 300 high, rounded to whole heights. That is rough enough to
  // press the refinement against its limit: the 60060 indices expected below are 20020 triangles,
  // give or take 20.
  TerrainRefinement land([](float x, float z) { return std::round(300 * std::sin(x / 130) * std::sin(z / 170)); }, 40,
                         1);
  land.Refine();
  land.Flip();
  EXPECT_NEAR(double(land.tr.size()), 60060, 60);
  std::set<std::pair<uint32_t, uint32_t>> edges;
  // Stores each side of a triangle as a pair with a direction. The second index wraps round within
  // its own triangle: corner 5 is followed by 5 / 3 * 3 + 6 % 3 = 3. A pair that turns up twice
  // means two triangles lie over each other or one is wound the wrong way.
  for (size_t i = 0; i < land.tr.size(); ++i)
    ASSERT_TRUE(edges.emplace(land.tr[i], land.tr[i / 3 * 3 + (i + 1) % 3]).second);
  for (const auto& [from, to] : edges) {
    // Two neighbours run along their common side in opposite directions, so a side without its
    // reverse is an open one. That is allowed just at the rim of the land, where the middle of the
    // side is at least 7990 out in x or z; anywhere else it is a crack.
    const Vec3 middle = glm::abs(land.vr[from] + land.vr[to]) / 2.0f;
    ASSERT_TRUE(edges.contains({to, from}) || std::max(middle.x, middle.z) >= 7990);
  }
}

TEST(Terrain, IsFinerInTheMiddleEvenWhereItIsFlat) {
  PlaceStage game;
  const Color plain{0.2f, 0, 0, 0};
  // Four equal stripes make level ground, so different sizes of triangles can come from the
  // distance to the middle alone and not from the shape of the land.
  const engine::Mesh& mesh = TerrainOf({plain, plain, plain, plain});
  EXPECT_EQ(mesh.GetBounds().min, Vec3(-8000, 20, -8000));
  EXPECT_EQ(mesh.GetBounds().max, Vec3(7993, 20, 7993));
  const std::vector<uint32_t>& dry = mesh.submeshes[TerrainGen4::kDry];
  EXPECT_EQ(dry.size(), mesh.TriangleCount() * 3);
  for (size_t t = 0; t < dry.size(); t += 3) {
    const Vec3 a = mesh.positions[dry[t]], b = mesh.positions[dry[t + 1]];
    const float outward = glm::length(a + b) / 2, length = glm::distance(a, b);
    // The first side of each triangle is judged by how far its middle is from the origin. Within
    // 3000 it may be at most 800 long, from 8000 outward it must be longer than 2500, and between
    // the two any length passes. Distances over 8000 occur because the land is square and its
    // corners lie further out than its sides.
    EXPECT_TRUE(outward < 3000 ? length <= 800 : outward < 8000 || length > 2500) << outward << " " << length;
  }
}

TEST(Terrain, SortsWaterShoreForestAndRock) {
  PlaceStage game;
  // From west to east: water, shore, forest and rock. The stripes differ so that no part of the
  // mesh may stay empty.
  const std::array<Color, 4> stripes{{{0, 0, 0, 1}, {0.2f, 0, 0, 0}, {0.2f, 0, 0, 1}, {0.2f, 1, 0, 1}}};
  const engine::Mesh& mesh = TerrainOf(stripes);
  for (const auto& part : mesh.submeshes) EXPECT_FALSE(part.empty());
  for (const uint32_t i : mesh.submeshes[TerrainGen4::kWater]) EXPECT_EQ(mesh.positions[i].y, 0);
  for (const uint32_t i : mesh.submeshes[TerrainGen4::kShore]) EXPECT_EQ(mesh.colors[i].b, 0);
  EXPECT_EQ(mesh.GetBounds().max.y, 700);
  std::set<std::pair<float, float>> rockAndForest;
  for (size_t i = 0; i < mesh.positions.size(); ++i) {
    // West of 100 lie water and shore, which have rules of their own above. Further east each
    // corner has to be either forest or rock.
    if (mesh.positions[i].x < 100) continue;
    // A normal whose y is below 0.82 belongs to a slope steeper than about 35 degrees. Exactly
    // those corners must be marked as rock in red.
    EXPECT_EQ(mesh.colors[i].r == 1, mesh.normals[i].y < 0.82f);
    rockAndForest.emplace(mesh.colors[i].r, mesh.colors[i].b);
  }
  // Two pairs are allowed: forest without rock, and rock without forest. A corner with both or
  // neither would add a third pair to the set.
  EXPECT_EQ(rockAndForest, (std::set<std::pair<float, float>>{{0, 1}, {1, 0}}));
  // The same stripes without water: the lowest point rises from 0 to 20.
  EXPECT_EQ(TerrainOf(stripes, true).GetBounds().min.y, 20);
}

TEST(Terrain, HasLakesInThePresetsThatSaySo) {
  for (size_t preset = 0; preset < TerrainHeight::isLake.size(); ++preset) {
    // The script hands InitHValues its random number, so each preset is chosen in turn and not by
    // chance.
    engine::Random::Script({double(preset)});
    const Vec3 gain = TerrainHeight::InitHValues();
    // The smaller of the two gains is below zero as soon as one of them is, and that must agree
    // with the table in both directions.
    EXPECT_EQ(std::min(gain.y, gain.z) < 0, TerrainHeight::isLake[preset]) << preset;
  }
}

TEST(Towns, HaveACoreARingAndAnEdgeThatFacesInward) {
  struct Case {
    glm::ivec2 size;
    std::string blocks;  // High, Low and Side, column after column
    Vec3 first;
  };
  // The corners of the grid stay empty. For 5 by 5 the columns read SSS, SLLLS, SLHLS, SLLLS and
  // SSS, which makes 21 blocks with the single high one in the middle. The first block is the
  // second place of the west column, at -600, -300.
  for (const Case& town : {Case{{3, 3}, "SSLSS", {-300, 0, 0}},
                           {{5, 5}, "SSSSLLLSSLHLSSLLLSSSS", {-600, 0, -300}},
                           {{1, 1}, "SSLSS", {0, 0, 300}},
                           {{1, 2}, "SS", {0, 0, -150}}}) {
    PlaceStage game;
    const auto& made = PlaceStage::Make<TownGenerator>([&](TownGenerator& generator) {
      generator.size = town.size;
      generator.generateOnStart = true;
      generator.prefabHi = {SceneObject::CreateInactive("H")};
      generator.prefabLo = {SceneObject::CreateInactive("L")};
      generator.prefabSide = {SceneObject::CreateInactive("S")};
    });
    game.Step(4);
    std::string blocks;
    for (const auto& part : made.parts) blocks += part->GetName();
    EXPECT_EQ(blocks, town.blocks);
    EXPECT_EQ(made.parts[0]->Place().Position(), town.first);
    // The first and the last block stand at opposite edges, so they must be half a turn apart.
    EXPECT_NEAR(made.parts[0]->Place().Right().x, -1, 1e-4f);
    EXPECT_NEAR(made.parts.back()->Place().Right().x, 1, 1e-4f);
  }
}

TEST(Houses, KeepTheirDepthRoundABendAndShowEveryWallOutward) {
  PlaceStage game;
  auto& house = PlaceStage::Make<HouseGen>([](HouseGen& made) {
    made.Object().Add<MeshRenderer>();
    made.randomizeOnStart = false;
    made.roofOffsetZ = 3;
    made.wallTex = {5, 0, 0};
    // The front runs 27 along z, then turns a right angle and runs 29 toward -x.
    made.points = PointsBelow(made.Object(), {{0, 7, 0}, {0, 0, 27}, {-29, 0, 27}});
  });
  game.Step(2);
  const engine::Mesh& mesh = *house.Object().Get<MeshRenderer>()->mesh;
  // Each end of the house takes 7 corners and each of its two stretches 16. So corner 4 of the
  // first end matches corner 11 of the second, and the stretches begin at 14 and 30.
  ASSERT_EQ(mesh.positions.size(), 14u + 2 * 16);
  EXPECT_EQ(mesh.submeshes[0].size(), 18u + 2 * 24);
  // The house is 10 deep. The ridge runs 5 behind the front, at x = -5 and z = 27 - 5 = 22, and
  // stops 3 short of both ends because of roofOffsetZ: at z = 3 and at x = -29 + 3 = -26. Corner
  // 29 is the inner side of the bend, 10 from both fronts: x = -10, z = 27 - 10 = 17.
  for (const auto& [corner, at] : {std::pair<size_t, Vec3>(4, {-5, 13, 3}), {11, {-26, 13, 22}}, {29, {-10, 0, 17}}})
    EXPECT_LT(glm::distance(mesh.positions[corner], at), 1e-3f) << corner;
  for (const auto& [corner, normal] :
       {std::pair<size_t, Vec3>(0, {0, 0, -1}), {7, {-1, 0, 0}}, {14, {1, 0, 0}}, {29, {-1, 0, 0}}, {30, {0, 0, 1}}})
    EXPECT_LT(glm::distance(mesh.normals[corner], normal), 1e-3f) << corner;
  EXPECT_EQ(mesh.uv[17], Vec2(0.5f + 5 * 0.125f, 0.3125f));
}

TEST(WaterPatches, LieOnDryGroundWithoutForestAndAreMirroredInTurn) {
  PlaceStage game;
  const TerrainRefinement grid([](float, float) { return 5.0f; }, 16, 3);
  engine::Mesh ground;
  ground.positions = grid.vr;
  ground.colors.assign(grid.vr.size(), {0, 0, 0});
  ground.submeshes = {grid.tr};
  // One corner of one triangle gets forest, which is enough to refuse a patch there.
  ground.colors[grid.tr[(7 + 15 * 7) * 3]].b = 1;
  auto& patches = PlaceStage::Make<WaterPatchGenerator>([](auto& made) { made.num = 3; });
  const auto& renderer = patches.Object().Add<MeshRenderer>();
  // The order of these numbers matters. The tries at 4, 4 and 5, 4 use a third number each, while
  // the one at 7, 7 meets the forest and is given up after two. So three tries leave two patches.
  engine::Random::Script({4, 4, 0, 7, 7, 5, 4, 0});
  patches.GenerateOnMesh(ground);
  EXPECT_TRUE(engine::Log::Contains("Mesh Size:15") && engine::Log::Contains("patches:2"));
  // Each patch is one triangle. In the second one the first two corners have exchanged their u, 0
  // and 0.5, which mirrors the picture.
  EXPECT_EQ(renderer.mesh->uv,
            (std::vector<Vec2>{{0, 0.5f}, {0.5f, 0.5f}, {0.25f, 1}, {0.5f, 0.5f}, {0, 0.5f}, {0.25f, 1}}));
}

TEST(Tracks, LeadVehiclesToTheWaypointAfterTheNearest) {
  PlaceStage game;
  auto& track = PlaceStage::Make<Track>([](Track& made) {
    made.point = PointsBelow(made.Object(), {{0, 0, 0}, {100, 0, 0}, {0, 0, 100}});
  });
  const auto vehicleAt = [](Vec3 at) {
    return &PlaceStage::Make<TrackVehicle>([&](auto& made) { made.Place().SetPosition(at); });
  };
  // The first vehicle is 10 from the last waypoint, so its next one wraps round to the first. The
  // other is 1001 from the nearest waypoint and must stay where it is.
  const TrackVehicle *const near = vehicleAt({0, 0, 90}), *const lost = vehicleAt({0, 0, 1101});
  const engine::Ref<TrackVehicleBoat> ashore = PlaceStage::Make<TrackVehicleBoat>([](auto&) {});
  game.Step(2);
  EXPECT_EQ(near->node, track.point[0]);
  EXPECT_EQ(lost->Place().Position(), Vec3(0, 0, 1101));
  // There is no TrackBoat on this stage, so the boat has no way to follow and is removed. The
  // reference turns false by itself, where a plain pointer would dangle.
  EXPECT_FALSE(ashore);
}

TEST(Tracks, TurnABoatRoundWhoseWaypointIsDeadAstern) {
  PlaceStage game;
  PlaceStage::Make<TrackBoat>([](auto& made) { made.point = PointsBelow(made.Object(), {{0, 0, -5000}}); });
  PlaceStage::Make<TrackBoat>([](auto& made) { made.enemyShip = true; });
  auto& boat = PlaceStage::Make<TrackVehicleBoat>([](auto&) {});
  engine::Random::Script({1, 0});  // no offset
  game.StepSeconds(1);
  // Straight astern neither side is the shorter way round. A boat that steered just by how far its
  // waypoint lies to one side would never begin to turn, so the heading must have changed by more
  // than 15 degrees.
  EXPECT_GT(engine::AngleBetween(boat.Place().Forward(), engine::kForward), 15);
}

TEST(Windsocks, SwingMoreAndLaterTowardTheirEnd) {
  PlaceStage game;
  auto& sock = PlaceStage::Make<Windsock>([](Windsock& made) {
    made.speed = 0;
    // Both bones lie on the same spot, so the distance between them cannot be what makes the
    // second swing more. It also starts with a turn of 40 degrees about z, which the swing must
    // leave alone.
    made.bones = PointsBelow(made.Object(), {Vec3(0), Vec3(0)});
    made.bones[1]->Place().SetLocalEuler({0, 0, 40});
  });
  game.Step(3);
  EXPECT_LT(glm::length(sock.bones[0]->Place().LocalEuler()), 0.01f);
  EXPECT_LT(glm::distance(sock.bones[1]->Place().LocalEuler(), Vec3(0.443f, 0.887f, 40)), 0.01f);
}

}  // namespace
}  // namespace game
