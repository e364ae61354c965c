/*
 * Joins all submeshes of the ground into one list of corners, picks triangles from it by chance
 * and copies the suitable ones into a new mesh, which then goes to this object's renderer. An
 * attempt that meets water or forest is lost, so fewer patches than num can result.
 */
#include "scenery/ground/spare/WaterPatchGenerator.h"

#include "base/Log.h"
#include "base/Random.h"
#include "graphics/MeshRenderer.h"

namespace game {

// The u of -0.25 in two rows reaches over the left border and counts on the picture repeating.
const std::array<std::array<engine::Vec2, 3>, 8> WaterPatchGenerator::uvArray{{
    {{{0, 0.5f}, {0.5f, 0.5f}, {0.25f, 1}}},
    {{{0.5f, 0.5f}, {0.75f, 1}, {0.25f, 1}}},
    {{{0.5f, 0.5f}, {1, 0.5f}, {0.75f, 1}}},
    {{{0, 0.5f}, {0.25f, 1}, {-0.25f, 1}}},
    {{{0, 0}, {0.5f, 0}, {0.25f, 0.5f}}},
    {{{0.5f, 0}, {0.75f, 0.5f}, {0.25f, 0.5f}}},
    {{{0.5f, 0}, {1, 0}, {0.75f, 0.5f}}},
    {{{0, 0}, {0.25f, 0.5f}, {-0.25f, 0.5f}}},
}};

BEHAVIOUR_TABLE(WaterPatchGenerator) {
  table.Fields<&WaterPatchGenerator::num>();
}

void WaterPatchGenerator::GenerateOnMesh(const engine::Mesh& ground) {
  constexpr int kFewestCells = 15;
  std::vector<uint32_t> triangles;
  for (const std::vector<uint32_t>& part : ground.submeshes)
    triangles.insert(triangles.end(), part.begin(), part.end());
  // Six corners make a cell of two triangles: 1350 corners are 225 cells, so 15 along each side.
  const int cells = int(std::sqrt(double(triangles.size() / 6)));
  engine::Log::Info(fmt::format("Mesh Size:{}", cells));
  if (cells < kFewestCells) return;

  const auto patches = std::make_shared<engine::Mesh>();
  patches->submeshes.resize(1);
  for (int attempt = 0; attempt < num; ++attempt) {
    // Draws from 4 to cells - 8, which would be an empty range below 12 cells. For 15 cells the
    // last triangle is 7 + 15 * 7 = 112, well inside the 450 there are.
    const int x = engine::Random::Int(4, cells - 7), y = engine::Random::Int(4, cells - 7);
    TryPatch(ground, std::span(triangles).subspan(size_t(x + cells * y) * 3, 3), *patches);
  }
  engine::Log::Info(fmt::format("patches:{}", patches->TriangleCount()));
  // With no patch made, the renderer keeps the mesh it had.
  if (patches->TriangleCount() > 0) UpdateMesh(patches);
}

void WaterPatchGenerator::TryPatch(const engine::Mesh& ground, std::span<const uint32_t> corners,
                                   engine::Mesh& patches) {
  // A ground without colours counts as black, and so as free of forest.
  const auto colorOf = [&](uint32_t i) { return i < ground.colors.size() ? ground.colors[i] : engine::Color{0, 0, 0}; };
  if (std::ranges::any_of(corners, [&](uint32_t i) { return ground.positions[i].y <= 1 || colorOf(i).b > 0.5f; }))
    return;
  auto uv = uvArray[size_t(engine::Random::Int(0, int(uvArray.size())))];
  // Varies the picture by the number of patches already made: after 1 the first two corners swap,
  // after 2 the last two, after 3 none. The row was copied, so the table stays as it is.
  if (const size_t mirror = patches.TriangleCount() % 3) std::swap(uv[mirror - 1], uv[mirror]);
  for (size_t i = 0; i < 3; ++i) {
    // Each patch gets vertices of its own, since neighbours may need different uv at the same
    // spot. The index is taken before the position is added.
    patches.submeshes[0].push_back(uint32_t(patches.positions.size()));
    patches.positions.push_back(ground.positions[corners[i]]);
    patches.colors.push_back(colorOf(corners[i]));
    patches.uv.push_back(uv[i]);
  }
}

void WaterPatchGenerator::UpdateMesh(const engine::MeshPtr& mesh) {
  auto* const renderer = Object().Get<engine::MeshRenderer>();
  if (!renderer) return engine::Log::Error("MeshFilter not found!");
  mesh->RecalculateNormals();
  CreateTangent(*mesh);
  renderer->mesh = mesh;
}

}  // namespace game
