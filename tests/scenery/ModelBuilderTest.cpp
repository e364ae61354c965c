/*
 * Builds every recipe of the project and compares the result with what the recipe states. The
 * shape gives the normals to check, and the mesh made from it gives the count, the size and the
 * baked values.
 */
#include <gtest/gtest.h>

#include "base/ProjectFolder.h"
#include "scenery/models/ModelBuilder.h"

namespace game {
namespace {

const ModelRecipes& Recipes() {
  static const ModelRecipes recipes = ModelRecipes::Load(engine::ProjectFolder() + "/assets/art/models");
  return recipes;
}

// Every recipe states how many triangles it has and how large it is.
TEST(ModelBuilder, EveryModelHasTheTrianglesAndSizeOfItsRecipe) {
  const ModelBuilder builder(Recipes());
  EXPECT_GT(Recipes().All().size(), 250u);
  for (const auto& [name, recipe] : Recipes().All()) {
    const ModelShape shape = builder.Shape(recipe);
    const auto mesh = ModelMesh(shape, recipe);
    EXPECT_EQ(mesh->TriangleCount(), size_t(recipe.triangles)) << name;
    const engine::Vec3 size = mesh->GetBounds().Size();
    for (int axis = 0; axis < 3; ++axis) {
      // One percent is allowed, plus 0.006 so that flat models with a size near 0 can pass: a size
      // of 10 may be off by 0.106.
      EXPECT_NEAR(size[axis], recipe.size[axis], recipe.size[axis] * 0.01f + 0.006f) << name << " axis " << axis;
    }
    size_t faulty = 0;
    for (const ModelTriangle& triangle : shape) {
      for (const engine::Vec3& normal : triangle.normal) {
        // The condition is stated for the good case and then negated, so that a value that is not
        // a number counts as faulty too.
        faulty += !(std::abs(glm::length(normal) - 1) < 1e-3f && glm::dot(normal, triangle.Facing()) > 0);
      }
    }
    for (const engine::Vec4& baked : mesh->uv2) faulty += !(baked.x >= 0 && baked.y >= 0 && baked.z >= 0);
    EXPECT_EQ(faulty, 0u) << name;
  }
}

}  // namespace
}  // namespace game
