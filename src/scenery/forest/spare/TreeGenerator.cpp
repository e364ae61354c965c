/*
 * Scatters leaves by chance inside a crown's outline, orders them from far to near and writes them
 * as quads. Init runs these steps through the shared list of leaves, which it empties first. All
 * four corners of a quad stand on the leaf's own point; their offsets, the leaf's size and its
 * light travel in the vertex colours.
 */
#include "scenery/forest/spare/TreeGenerator.h"

#include "base/Log.h"
#include "base/Random.h"
#include "graphics/MeshRenderer.h"

namespace game {

using engine::Random;
using engine::Vec2;
using engine::Vec3;

BEHAVIOUR_TABLE(TreeGenerator) {
  table.Fields<&TreeGenerator::height, &TreeGenerator::radius, &TreeGenerator::maxLeaves, &TreeGenerator::sprites,
               &TreeGenerator::spriteAspectRatio, &TreeGenerator::minLeavesDistance, &TreeGenerator::leafScale,
               &TreeGenerator::shape, &TreeGenerator::fullLight, &TreeGenerator::fullShadow,
               &TreeGenerator::shadowValue, &TreeGenerator::cameraPosRelatedToTree, &TreeGenerator::saveName>();
  table.Operation<&TreeGenerator::Init>("Init");
}

void TreeGenerator::Init() {
  leaves.clear();
  // A try may add no leaf, so the tries are capped: for 300 leaves there are at most 1500, and a
  // crowded crown ends with fewer.
  for (int attempt = 0; attempt < 5 * maxLeaves && std::ssize(leaves) < maxLeaves; ++attempt) CreateLeaf();
  engine::Log::Info(fmt::format("Leaves generated: {}", leaves.size()));
  Sort();
  GenerateMesh();
}

void TreeGenerator::CreateLeaf() {
  const Vec3 v = Random::InUnitSphere();
  const float outward = std::hypot(v.x, v.z), t = Random::Value();
  if (shape.At(t) < outward) return;
  const Vec3 pos = Vec3(v.x, t, v.z) * Vec3(radius, height, radius);
  const auto isTooNear = [&](const TreeLeaf& leaf) { return glm::distance(leaf.pos, pos) < minLeavesDistance; };
  if (std::ranges::any_of(leaves, isTooNear)) return;
  // With shade ending at 0.4 and light beginning at 0.8, a leaf at 0.6 has lit 0.5 and, from a
  // shadowValue of 0.5, a light of 0.75. Where the curves meet, a hard step avoids the division by
  // zero.
  const float twilight = fullLight.At(t) - fullShadow.At(t), beyondShade = outward - fullShadow.At(t);
  const float lit = twilight != 0 ? beyondShade / twilight : float(beyondShade > 0);
  leaves.push_back(
      {pos, Random::Int(0, 4), Random::Float(leafScale.x, leafScale.y) * 0.1f, engine::Lerp(shadowValue, 1, lit)});
}

void TreeGenerator::Sort() {
  std::ranges::sort(leaves, std::greater(),
                    [&](const TreeLeaf& leaf) { return glm::distance(leaf.pos, cameraPosRelatedToTree); });
}

void TreeGenerator::GenerateMesh() {
  auto& renderer = Object().GetOrAdd<engine::MeshRenderer>();
  if (!renderer.mesh) renderer.mesh = std::make_shared<engine::Mesh>();
  engine::Mesh& mesh = *renderer.mesh;
  mesh.Clear();
  mesh.name = saveName;
  mesh.submeshes.resize(1);
  for (uint32_t j = 0; j < leaves.size(); ++j) {
    const TreeLeaf& leaf = leaves[j];
    for (const Vec2 corner : {Vec2(0, 0), Vec2(0, 1), Vec2(1, 1), Vec2(1, 0)}) {
      mesh.positions.push_back(leaf.pos);
      // Every second leaf shows its picture mirrored.
      mesh.uv.emplace_back((float(leaf.picture) + (j % 2 ? corner.x : 1 - corner.x)) / float(sprites), corner.y);
      mesh.colors.push_back({corner.x, corner.y / spriteAspectRatio, leaf.size, leaf.light});
    }
    for (const uint32_t corner : {0u, 1u, 2u, 0u, 2u, 3u}) mesh.submeshes[0].push_back(4 * j + corner);
  }
  mesh.Changed();
}

}  // namespace game
