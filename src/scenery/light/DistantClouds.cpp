/*
 * Builds one mesh of flat pictures standing 4000 from the origin, each with a random cell of a two
 * by four texture sheet. Create reaches the living object through `instance` and does nothing
 * without one; GenerateMesh then hands the mesh to the object's renderer.
 */
#include "scenery/light/DistantClouds.h"

#include "base/Random.h"
#include "graphics/MeshRenderer.h"
#include "scenery/light/Cloud.h"

namespace game {

using engine::Vec2;
using engine::Vec3;

BEHAVIOUR_TABLE(DistantClouds) {}

void DistantClouds::Create(int n) {
  if (instance) instance->GenerateMesh(n);
}

void DistantClouds::GenerateMesh(int num) {
  // Sixteenths of a circle, in an order that spreads any run of them.
  static constexpr std::array<float, 16> rnd{12, 0, 6, 8, 11, 4, 7, 2, 15, 13, 1, 9, 5, 3, 14, 10};
  constexpr float kDistance = 4000, kWidth = 5000, kHeight = 1000;
  constexpr Vec2 kCell{0.5f, 0.25f};
  // A count below one keeps the mesh there was.
  if (num < 1) return;
  const auto mesh = std::make_shared<engine::Mesh>();
  mesh->submeshes.resize(1);
  const auto start = size_t(engine::Random::Int(0, int(rnd.size())));
  // More than 16 would use a heading twice.
  for (uint32_t c = 0; c < std::min(size_t(num), rnd.size()); ++c) {
    const float heading = rnd[(start + c) % rnd.size()] * engine::kPi / 8;
    const Vec3 away(std::sin(heading), 0, std::cos(heading)), side(away.z, 0, -away.x);
    const Vec2 cell{engine::Random::Int(0, 2), engine::Random::Int(0, 4)};
    for (const Vec2 corner : {Vec2(0, 0), Vec2(1, 0), Vec2(0, 1), Vec2(1, 1)}) {
      mesh->positions.push_back(away * kDistance + side * kWidth * (corner.x - 0.5f) +
                                engine::kUp * kHeight * corner.y);
      mesh->uv.push_back((cell + corner) * kCell);
    }
    mesh->colors.insert(mesh->colors.end(), Cloud::kCornerColors.begin(), Cloud::kCornerColors.end());
    // Corners run bottom left, bottom right, top left, top right, so the two triangles share the
    // diagonal 0-3. The third picture (c = 2) uses vertices 8 to 11.
    for (const uint32_t corner : {0u, 3u, 1u, 0u, 2u, 3u}) mesh->submeshes[0].push_back(4 * c + corner);
  }
  mesh->RecalculateNormals();
  Object().GetOrAdd<engine::MeshRenderer>().mesh = mesh;
}

}  // namespace game
