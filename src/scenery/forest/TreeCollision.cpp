/*
 * Tells whether a place touches a tree, by a grid whose cells hold the middles of the crowns. Add
 * and Check shift a place by half the grid, so that cell numbers start at 0, and both find the
 * cell through Index. Reset drops all cells, and the next Add creates them again.
 */
#include "scenery/forest/TreeCollision.h"

#include "base/Log.h"
#include "base/Numbers.h"
#include "scenery/light/GraphicQuality.h"

namespace game {
namespace {

using engine::Vec3;

constexpr float kHalfGrid = 3000, kCrownRadius = 10;
constexpr size_t kTreesInCell = 128;

}  // namespace

std::vector<TreeCollision::CollisionChunk> TreeCollision::chunk;

void TreeCollision::Reset() {
  chunk.clear();
}

void TreeCollision::Add(Vec3 position) {
  if (std::abs(position.x) >= kHalfGrid || std::abs(position.z) >= kHalfGrid) return;
  // The stored point is the middle of the crown, 10 above the foot.
  const Vec3 point = position + Vec3(kHalfGrid, kCrownRadius, kHalfGrid);
  // Builds the cells for the first tree after a Reset and changes nothing for later ones.
  chunk.resize(rowSize * rowSize);
  chunk[Index(point)].Add(point);
}

bool TreeCollision::Check(Vec3 position) {
  if (GraphicQuality::forest && !GraphicQuality::forest->IsActive()) return false;  // what is not seen must not hurt
  if (chunk.empty() || std::abs(position.x) > kHalfGrid || std::abs(position.z) > kHalfGrid) return false;
  const Vec3 point = position + Vec3(kHalfGrid, 0, kHalfGrid);
  return chunk[Index(point)].Check(point);
}

size_t TreeCollision::Index(Vec3 point) {
  const int cell = engine::ToInt(point.x / chunkSize) + rowSize * engine::ToInt(point.z / chunkSize);
  // Check lets a place exactly on the edge at 3000 through; the clamp keeps its cell within the
  // array.
  return size_t(std::clamp(cell, 0, rowSize * rowSize - 1));
}

void TreeCollision::CollisionChunk::Add(Vec3 point) {
  // A cell holds 128 trees at most; a further one is logged and left out, so it cannot be hit.
  if (pos.size() >= kTreesInCell) return engine::Log::Info("tree in chunk>127");
  pos.push_back(point);
  maxH = std::max(maxH, point.y);
}

bool TreeCollision::CollisionChunk::Check(Vec3 point) const {
  // Anything higher than the highest stored middle is a miss, without a look at single trees.
  if (point.y > maxH) return false;
  // Compares squares, which spares a root for each tree.
  return std::ranges::any_of(
      pos, [&](Vec3 tree) { return glm::dot(tree - point, tree - point) < kCrownRadius * kCrownRadius; });
}

}  // namespace game
