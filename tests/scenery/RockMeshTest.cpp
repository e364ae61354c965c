/*
 * Builds rocks with AddRock, which appends to the mesh it is given, and checks triangle counts,
 * shapes and normals.
 */
#include <gtest/gtest.h>

#include "scenery/models/RockMesh.h"

namespace game {
namespace {

using engine::Vec3;

TEST(RockMesh, RocksShareAMeshAndDiffer) {
  engine::Mesh belt;
  AddRock(belt, {.splits = 1, .seed = 5});
  const std::vector<Vec3> first = belt.positions;
  AddRock(belt, {.splits = 1, .seed = 6}, glm::translate(engine::Mat4(1), Vec3(100, 0, 0)));
  // Each rock has 20 * 4 = 80 triangles with three corners of their own, so the second starts at
  // position 240.
  EXPECT_EQ(160u, belt.TriangleCount());
  EXPECT_GT(glm::distance(first[0], belt.positions[240] - Vec3(100, 0, 0)), 0.01f);
  for (size_t i = 0; i < 240; ++i) EXPECT_GT(glm::dot(belt.normals[i], Vec3(1)), -2) << i;  // no NaN
}

TEST(RockMesh, AFlatTopCarriesBuildings) {
  engine::Mesh rock;
  AddRock(rock, {.radii = {120, 60, 100}, .splits = 3, .flat = 0.3f, .seed = 3});
  EXPECT_EQ(1280u, rock.TriangleCount());
  // 0.3 of the radius 60.
  EXPECT_FLOAT_EQ(18, rock.GetBounds().max.y);
  int level = 0;
  for (const Vec3& normal : rock.normals) level += normal.y > 0.999f;
  EXPECT_GT(level, 300);
}

}  // namespace
}  // namespace game
