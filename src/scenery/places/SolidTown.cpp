#include "scenery/places/SolidTown.h"

#include "graphics/MeshRenderer.h"
#include "physics/Layers.h"
#include "physics/MeshCollider.h"
#include "scenery/forest/Lightmap.h"
#include "scenery/light/Weather.h"

namespace game {
namespace {

using engine::Vec3;

void ShadeTriangle(Vec3 a, Vec3 b, Vec3 c) {
  const auto stepsAlong = [](Vec3 edge) { return std::floor(glm::length(edge) * Lightmap::mul * 1.5f) + 1; };
  const float toB = stepsAlong(b - a), toC = stepsAlong(c - a);
  for (float i = 0; i <= toB; ++i)
    for (float j = 0; i / toB + j / toC <= 1; ++j)
      Lightmap::AddShadowHouse(a + (b - a) * (i / toB) + (c - a) * (j / toC));
}

}  // namespace

BEHAVIOUR_TABLE(SolidTown) {
  table.Operation<&SolidTown::MergeMeshNow>("MergeMeshNow");
}

void SolidTown::MergeMeshNow() {
  const auto* const merged = Object().Get<engine::MeshRenderer>();
  if (!merged || !merged->mesh) return;
  Object().SetLayer(engine::Layers::kHull);
  Object().GetOrAdd<engine::MeshCollider>().SetMesh(merged->mesh);
  if (Weather::sun) ThrowShadows(*merged->mesh, Weather::sun->Place().Forward());
  Lightmap::Apply();
}

void SolidTown::ThrowShadows(const engine::Mesh& town, Vec3 light) const {
  constexpr float kLowestCaster = 3, kLowestSun = 0.1f;  // streets throw none, and no shadow is endless
  const Vec3 slant = light / std::max(-light.y, kLowestSun);
  const auto onGround = [&](Vec3 corner) { return Place().PointToWorld(corner) + slant * corner.y; };
  for (const std::vector<uint32_t>& part : town.submeshes) {
    for (size_t t = 0; t + 2 < part.size(); t += 3) {
      const Vec3 a = town.positions[part[t]], b = town.positions[part[t + 1]], c = town.positions[part[t + 2]];
      if (std::max({a.y, b.y, c.y}) > kLowestCaster) ShadeTriangle(onGround(a), onGround(b), onGround(c));
    }
  }
}

}  // namespace game
