#include "scenery/space/StarsGenerator.h"

#include "base/Xorshift.h"
#include "graphics/MeshRenderer.h"

namespace game {
namespace {

using engine::Vec2;
using engine::Vec3;

constexpr float kBandTilt = 23;  // degrees
constexpr float kScaleOfView = 4;

// Stars must not use up the draws of the game's own generator: how a battle goes does not hang on them.
class Draws {
 public:
  float Between(float min, float max) { return min + (max - min) * generator_.Float(); }
  Vec3 OnUnitSphere() {
    const float y = Between(-1, 1), angle = Between(0, 2 * engine::kPi), wide = std::sqrt(1 - y * y);
    return {wide * std::cos(angle), y, wide * std::sin(angle)};
  }

 private:
  engine::Xorshift generator_{7};
};

struct Star {
  Vec3 direction;
  size_t cell;
  float size, brightness;
};

Star MakeStar(int j, Draws& draws) {
  const Vec3 p = draws.OnUnitSphere();
  if (j < 15) return {p, size_t(j % 2), draws.Between(0.5f, 1), 1};
  if (j < 150) return {p, 2, draws.Between(0.2f, 0.4f), 1};
  const float light = draws.Between(0.35f, 1);
  const Star faint{p, 3, 0.09f, light * light};
  if (j < 1000) return faint;
  struct Band {
    int end;
    float step, lowest;
  };
  constexpr std::array<Band, 3> kBands{{{1800, 0.012f, -0.6f}, {2500, 0.006f, -0.3f}, {INT_MAX, 0.002f, -0.1f}}};
  const Band& band = *std::ranges::find_if(kBands, [&](const Band& one) { return j < one.end; });
  Star star = faint;
  star.direction = engine::Normalized({p.x, float(j % 100) * band.step + band.lowest, p.z});
  return star;
}

}  // namespace

BEHAVIOUR_TABLE(StarsGenerator) {
  table.Fields<&StarsGenerator::starsNum, &StarsGenerator::radius, &StarsGenerator::uvArr, &StarsGenerator::camera>();
}

void StarsGenerator::OnCreate() {
  if (!cacheMesh) cacheMesh = Build();
  if (auto* const renderer = Object().Get<engine::MeshRenderer>()) renderer->mesh = cacheMesh;
  Place().SetLocalEuler({0, 0, kBandTilt});
}

engine::MeshPtr StarsGenerator::Build() const {
  Draws draws;
  auto mesh = std::make_shared<engine::Mesh>();
  mesh->name = "stars";
  auto& triangles = mesh->submeshes.emplace_back();
  for (int j = 0; j < starsNum; ++j) {
    const Star star = MakeStar(j, draws);
    const auto first = uint32_t(mesh->positions.size());
    for (const Vec2 corner : {Vec2(0, 0), Vec2(1, 0), Vec2(0, 1), Vec2(1, 1)}) {
      mesh->positions.push_back(star.direction * radius);
      mesh->uv.push_back(uvArr[star.cell] + corner * 0.5f);
      mesh->colors.push_back({corner.x, corner.y, star.size, star.brightness});
    }
    for (const uint32_t corner : {0u, 3u, 1u, 0u, 2u, 3u}) triangles.push_back(first + corner);
  }
  mesh->RecalculateNormals();
  return mesh;
}

void StarsGenerator::OnFrame() {
  if (!camera) return;
  static const engine::Name up("_cameraUp"), right("_cameraRight"), scale("_starsScale");
  engine::Material::SetGlobalVector(up, engine::Vec4(camera->Place().Up(), 0));
  engine::Material::SetGlobalVector(right, engine::Vec4(camera->Place().Right(), 0));
  engine::Material::SetGlobalFloat(scale, camera->fieldOfView * kScaleOfView);
}

}  // namespace game
