/*
 * Samples a picture for heights, lets TerrainRefinement choose the triangles and dresses the
 * result as a mesh with colours, three parts and trees. The heights as sampled stay in the grid's
 * vertices, while the mesh gets a copy that is cut off at the sea and lowered along the shore.
 * Sorting and the depth in the colours rely on the sampled heights; rock and trees use the mesh's.
 * The collider is given the mesh last, when its shape is final.
 */
#include "scenery/ground/TerrainGen4.h"

#include "base/Log.h"
#include "base/Random.h"
#include "graphics/MeshRenderer.h"
#include "physics/MeshCollider.h"
#include "scenery/forest/ForestGenerator.h"
#include "scenery/forest/Lightmap.h"
#include "scenery/ground/TerrainRefinement.h"
#include "scenery/ground/TownGenerator.h"

namespace game {
namespace {

using engine::Color;
using engine::Vec3;

constexpr float kTerrainSize = TerrainRefinement::kMapSize;
constexpr float kPlainHeight = 20, kSeaBed = -4, kHighestLand = 700;
constexpr float kWaterBelow = 0.1f, kDryAbove = 10, kForestAbove = 4;
constexpr float kPictureRepeats = 15.4f;
constexpr float rockOnSlope = 0.82f;  // where the normal points less upward than this

}  // namespace

BEHAVIOUR_TABLE(TerrainGen4) {
  table.Fields<&TerrainGen4::hmaps, &TerrainGen4::hmap, &TerrainGen4::scale, &TerrainGen4::removeWater,
               &TerrainGen4::initialGrid, &TerrainGen4::flip, &TerrainGen4::errorPercent>();
}

void TerrainGen4::OnCreate() {
  Run(InitInNextFrame());
}

engine::Routine TerrainGen4::InitInNextFrame() {
  co_await engine::NextFrame();
  Init();
}

void TerrainGen4::Init() {
  // A picture drawn from hmaps replaces whatever hmap held.
  if (!hmaps.empty()) hmap = hmaps[size_t(engine::Random::Int(0, int(hmaps.size())))];
  if (!hmap) return engine::Log::Error("the terrain has no picture of heights");
  GenNewMesh();
  UpdateMeshCollider();
}

Color TerrainGen4::PictureAt(float x, float z) const {
  // The map's middle is the picture's middle: x from -8000 to 8000 becomes 0 to 1.
  return hmap->Sample(x / kTerrainSize + 0.5f, z / kTerrainSize + 0.5f);
}

float TerrainGen4::HeightAt(float x, float z) const {
  constexpr float kRounding = 0.001f;  // 51 / 255 * 255 may come out just below 51
  const Color pixel = PictureAt(x, z);
  float h = kPlainHeight;
  // Red 51 with hardly any green and blue is the plain, exactly 20 high. Otherwise red below 0.2
  // lowers the land by 150 per unit: 0.15 gives 12.5, cut to 12, and 0 gives -10, which the clamp
  // raises to -4.
  if (std::trunc(pixel.r * 255 + kRounding) != 51 || pixel.g + pixel.b >= 0.01f) {
    const float red = pixel.r - 0.2f;
    h += 150 * std::min(red, 0.0f) + glm::dot(scale, Vec3(std::max(red, 0.0f), pixel.g, pixel.b));
    h = std::trunc(std::clamp(h, kSeaBed, kHighestLand));
  }
  // The town has its say after the relief, so the clamp above does not bind its height.
  h = std::trunc(TownGenerator::GetH({x, 0, z}, h));
  // With the water removed, a sea bed of -4 ends at 20 and land of 12 at 32.
  return removeWater ? std::max(h, 0.0f) + kPlainHeight : h;
}

void TerrainGen4::GenNewMesh() {
  TerrainRefinement grid([this](float x, float z) { return HeightAt(x, z); }, initialGrid, errorPercent);
  // Flipping compares the heights at the corners of finished triangles, so it has to follow the
  // refinement.
  grid.Refine();
  if (flip) grid.Flip();
  UpdateMesh(grid.vr, grid.tr);
}

void TerrainGen4::UpdateMesh(const std::vector<Vec3>& vr, const std::vector<uint32_t>& triangles) {
  auto* const renderer = Object().Get<engine::MeshRenderer>();
  if (!renderer) return engine::Log::Error("MeshFilter not found!");
  renderer->mesh = mesh = std::make_shared<engine::Mesh>();
  for (const Vec3 v : vr) {
    mesh->positions.emplace_back(v.x, std::max(v.y, 0.0f), v.z);
    mesh->uv.push_back(engine::Vec2(v.x, v.z) * kPictureRepeats / kTerrainSize);
    // Blue holds the picture's share of forest for now; GenerateRockOnSlopesAndPlantTrees reads it
    // and puts the final colour in its place. Alpha is 0.2 at the waterline and full from height
    // 16.
    mesh->colors.push_back(
        {0, 0, v.y > kForestAbove ? PictureAt(v.x, v.z).a : 0, std::min((v.y - kSeaBed) / 20, 1.0f)});
  }
  // The normals need all triangles in place; SortTriangles then replaces this single part with
  // three.
  mesh->submeshes = {triangles};
  mesh->RecalculateNormals();  // before the shores sink, so that they are lit like the land behind them
  SortTriangles(vr, triangles);
  GenerateRockOnSlopesAndPlantTrees();
  mesh->Changed();
  Object().Send("CreateTangent", mesh);
}

// Land that touches the sea sinks to half its height, once for each such triangle.
void TerrainGen4::SortTriangles(const std::vector<Vec3>& vr, const std::vector<uint32_t>& triangles) {
  mesh->submeshes.assign(3, {});
  for (size_t t = 0; t < triangles.size(); t += 3) {
    const auto corners = std::span(triangles).subspan(t, 3);
    // Taken from vr, which does not change, so a corner already lowered by one triangle cannot
    // move the next one into another part.
    const auto [lowest, highest] = std::minmax({vr[corners[0]].y, vr[corners[1]].y, vr[corners[2]].y});
    std::vector<uint32_t>& part = mesh->submeshes[highest < kWaterBelow ? kWater : lowest > kDryAbove ? kDry : kShore];
    for (const uint32_t corner : corners) {
      part.push_back(corner);
      if (lowest >= kWaterBelow) continue;
      // Corners are shared: one at height 8 in three such triangles ends at 1.
      mesh->positions[corner].y /= 2;
      mesh->colors[corner].g = 1;
    }
  }
}

void TerrainGen4::GenerateRockOnSlopesAndPlantTrees() {
  for (size_t i = 0; i < mesh->positions.size(); ++i) {
    if (mesh->positions[i].y <= kDryAbove) continue;
    Color& color = mesh->colors[i];
    const float variation = engine::Random::Float(0.4f, 1);
    // A normal of 0.82 upward is a slope of about 35 degrees. Above kDryAbove, blue becomes either
    // 0 or 1 here, with the forest's edge at a share of 0.3.
    color = mesh->normals[i].y < rockOnSlope ? Color{1, 1, 0, color.a}
            : color.b > 0.3f                 ? Color{0, 1, 1, color.a}
                                             : Color{0, variation, 0, color.a};
  }
  // This comes after the loop so that shore corners above kDryAbove lose their rock and forest
  // again. Dry triangles that share such a corner then count it as not wooded.
  for (const uint32_t corner : mesh->submeshes[kShore]) mesh->colors[corner] = {0, 0.3f, 0, mesh->colors[corner].a};
  if (ForestGenerator::Exist()) return PlantTrees();
  // Without a forest nothing is planted, and the lightmap is emptied.
  Lightmap::Clear();
  Lightmap::Apply();
}

void TerrainGen4::PlantTrees() const {
  const auto isWooded = [&](uint32_t corner) { return mesh->colors[corner].b > 0.2f; };
  const std::vector<Vec3>& at = mesh->positions;
  const std::vector<uint32_t>& dry = mesh->submeshes[kDry];
  for (size_t t = 0; t < dry.size(); t += 3) {
    const uint32_t p = dry[t], q = dry[t + 1], r = dry[t + 2];
    if (isWooded(p) && isWooded(q) && isWooded(r))
      ForestGenerator::AddTreesAroundPos((at[p] + at[q] + at[r]) / 3.0f, true);
    // Two wooded corners are enough for trees along their edge, even if the third is rock. An edge
    // between two dry triangles is handed over from both sides.
    for (const auto& [from, to] : {std::pair(p, q), std::pair(p, r), std::pair(r, q)})
      if (isWooded(from) && isWooded(to)) ForestGenerator::AddTreesOnLine(at[from], at[to]);
  }
}

void TerrainGen4::UpdateMeshCollider() {
  auto* const collider = Object().Get<engine::MeshCollider>();
  if (!collider) return engine::Log::Error("MeshCollider not found!");
  collider->SetMesh(mesh);
}

}  // namespace game
