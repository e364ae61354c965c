/*
 * Checks the light baked into the corners of a shape: first how it is computed, then how it goes
 * through a file and back onto a shape. Stored light must fit the shape, and a damaged file must
 * give no entries at all.
 */
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

#include "data/Files.h"
#include "scenery/models/ModelBaker.h"
#include "scenery/models/ModelLight.h"

namespace game {
namespace {

ModelTriangle Floor(float x, float y, float size) {
  ModelTriangle triangle{{engine::Vec3(x, y, -size), {x, y, size}, {x + size, y, -size}}};
  triangle.normal = {engine::kUp, engine::kUp, engine::kUp};
  return triangle;
}

TEST(ModelLight, CornersUnderARoofAreDark) {
  // The third triangle is a roof 0.5 above both floors, wide enough to cover the one at x = 100.
  // Nothing is above the roof itself, so it keeps full light.
  ModelShape shape = {Floor(0, 0, 1), Floor(100, 0, 1), Floor(-50, 0.5f, 400)};
  BakeLight(shape, 10);
  for (int i = 0; i < 3; ++i) {
    EXPECT_LT(shape[0].light[i], 0.2f);
    EXPECT_LT(shape[1].light[i], 0.2f);
    EXPECT_FLOAT_EQ(shape[2].light[i], 1);
  }
  shape = {Floor(0, 0, 1), Floor(100, 0, 1)};
  BakeLight(shape, 10);
  EXPECT_FLOAT_EQ(shape[0].light[0], 1);
}

TEST(ModelLight, SurvivesItsFileAndDamageOfIt) {
  const std::string file = testing::TempDir() + "model.light";
  ModelLight baked;
  // One byte for each corner, so 51 comes back as 51 / 255 = 0.2.
  baked.entries["gun"] = {42, {0, 51, 255}};
  ASSERT_TRUE(baked.Write(file));
  const ModelLight read = ModelLight::Read(file);
  ModelShape shape = {Floor(0, 0, 1)};
  read.Apply("gun", shape);
  EXPECT_EQ(shape[0].light, (std::array<float, 3>{0, 0.2f, 1}));
  EXPECT_EQ(read.entries.at("gun").shapeHash, 42u);

  // A recipe that changed since: the old light fits no longer.
  ModelShape changed = {Floor(0, 0, 1), Floor(0, 1, 1)};
  // Two triangles need six values and the entry has three, so the shape keeps its full light.
  read.Apply("gun", changed);
  EXPECT_EQ(changed[0].light, (std::array<float, 3>{1, 1, 1}));

  const std::string bytes = engine::Files::ReadFrom(file).value_or("");
  // The stream is a temporary and closes at the end of this statement, so the shortened file is
  // complete on disk before it is read.
  std::ofstream(file, std::ios::binary) << bytes.substr(0, bytes.size() - 1);
  EXPECT_TRUE(ModelLight::Read(file).entries.empty());
  EXPECT_TRUE(ModelLight::Read(file + ".missing").entries.empty());
  std::filesystem::remove(file);
}

}  // namespace
}  // namespace game
