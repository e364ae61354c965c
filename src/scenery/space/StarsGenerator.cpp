/*
 * Builds the stars as one mesh and tells the shader each frame how the viewer is turned. On
 * creation Show builds the mesh if its cache is empty, with MakeStar deciding direction, cell,
 * size and light of each star by its rank. The four corners of a star lie at the same point;
 * OnFrame supplies the global axes and scale with which they can be spread toward the viewer.
 */
#include "scenery/space/StarsGenerator.h"

#include "base/Xorshift.h"
#include "flight/pilot/PlaneCamera.h"
#include "graphics/MeshRenderer.h"

namespace game {
namespace {

using engine::Vec2;
using engine::Vec3;

constexpr float kScaleOfView = 4;

// Stars must not use up the draws of the game's own generator: how a battle goes does not hang on them.
class Draws {
 public:
  float Between(float min, float max) { return min + (max - min) * generator_.Float(); }
  Vec3 OnUnitSphere() {
    // An even draw of the height spreads the stars evenly over the sphere, without crowding at the
    // poles. The circle at height 0.6 has a radius of 0.8.
    const float y = Between(-1, 1), angle = Between(0, 2 * engine::kPi), wide = std::sqrt(1 - y * y);
    return {wide * std::cos(angle), y, wide * std::sin(angle)};
  }

 private:
  // The fixed seed gives the same sky on every run.
  engine::Xorshift generator_{7};
};

}  // namespace

BEHAVIOUR_TABLE(StarsGenerator) {
  table.Fields<&StarsGenerator::starsNum, &StarsGenerator::radius, &StarsGenerator::uvArr, &StarsGenerator::camera>();
}

void StarsGenerator::Show(engine::MeshPtr& cache, float tiltDegrees) {
  // A filled cache wins over the fields: changes to the number of stars or the radius don't show
  // while it holds a mesh.
  if (!cache) cache = Build();
  if (auto* const renderer = Object().Get<engine::MeshRenderer>()) renderer->mesh = cache;
  Place().SetLocalEuler({0, 0, tiltDegrees});
}

StarsGenerator::Star StarsGenerator::StarOfRank(int j, int bright, int middling, Vec3 direction, float chance) {
  // Bright stars take the cells 0 and 1 in turn.
  if (j < bright) return {direction, size_t(j % 2), engine::Lerp(0.5f, 1, chance), 1};
  if (j < middling) return {direction, 2, engine::Lerp(0.2f, 0.4f, chance), 1};
  const float light = engine::Lerp(0.35f, 1, chance);
  // Squaring favours the faint: a chance of 0 gives 0.12, one half gives 0.46, and 1 stays 1.
  return {direction, 3, 0.09f, light * light};
}

StarsGenerator::Star StarsGenerator::MakeStar(int j, Vec3 direction, float chance) const {
  struct Band {
    int first;
    float step, lowest;
  };
  // The highest rank is tested first, as a star of rank 2600 would also pass the other two limits.
  // The hundred steps of a band replace the drawn height: rank 1850 is step 50 of the second, at
  // 50 * 0.006 - 0.3 = 0. Ranks below 1000 stay where they were drawn.
  for (const Band band : {Band{2500, 0.002f, -0.1f}, Band{1800, 0.006f, -0.3f}, Band{1000, 0.012f, -0.6f}}) {
    if (j < band.first) continue;
    direction = engine::Normalized({direction.x, float(j % 100) * band.step + band.lowest, direction.z});
    break;
  }
  return StarOfRank(j, 15, 150, direction, chance);
}

engine::MeshPtr StarsGenerator::Build() const {
  Draws draws;
  auto mesh = std::make_shared<engine::Mesh>();
  mesh->name = "stars";
  auto& triangles = mesh->submeshes.emplace_back();
  for (int j = 0; j < starsNum; ++j) {
    // Drawn in a statement of its own, so that direction and chance leave the generator in a fixed
    // order.
    const Vec3 direction = draws.OnUnitSphere();
    const Star star = MakeStar(j, direction, draws.Between(0, 1));
    const auto first = uint32_t(mesh->positions.size());
    for (const Vec2 corner : {Vec2(0, 0), Vec2(1, 0), Vec2(0, 1), Vec2(1, 1)}) {
      mesh->positions.push_back(star.direction * radius);
      mesh->uv.push_back(uvArr[star.cell] + corner * 0.5f);
      // The colour carries no colour: red and green tell the shader which corner this is, blue the
      // size, alpha the light.
      mesh->colors.push_back({corner.x, corner.y, star.size, star.brightness});
    }
    for (const uint32_t corner : {0u, 3u, 1u, 0u, 2u, 3u}) triangles.push_back(first + corner);
  }
  mesh->RecalculateNormals();
  return mesh;
}

void StarsGenerator::OnFrame() {
  const engine::SceneObject* const eye = camera ? &camera->Object() : PlaneCamera::t.Get();
  // Without a viewer the global values of an earlier frame remain.
  if (!eye) return;
  static const engine::Name up("_cameraUp"), right("_cameraRight"), scale("_starsScale");
  engine::Material::SetGlobalVector(up, engine::Vec4(eye->Place().Up(), 0));
  engine::Material::SetGlobalVector(right, engine::Vec4(eye->Place().Right(), 0));
  // The scale follows the field of view: 50 degrees give 200.
  engine::Material::SetGlobalFloat(scale, (camera ? camera->fieldOfView : PlaneCamera::currentFOV) * kScaleOfView);
}

}  // namespace game
