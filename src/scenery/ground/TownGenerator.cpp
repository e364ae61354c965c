/*
 * Fills a grid of cells with copies of block prefabs, chosen by how far a cell lies from the
 * border. Generate drives it: GenerateTown places the blocks unturned, and two frames later each
 * gets the yaw noted for it. TownTree relies on that pause, as it reads its place while the block
 * still has the prefab's turn.
 */
#include "scenery/ground/TownGenerator.h"

#include "base/Random.h"

namespace game {

BEHAVIOUR_TABLE(TownGenerator) {
  table.Fields<&TownGenerator::generateOnStart, &TownGenerator::size, &TownGenerator::blockSize,
               &TownGenerator::prefabHi, &TownGenerator::prefabLo, &TownGenerator::prefabSide>();
  table.Operation<&TownGenerator::Generate>("Generate");
}

// The margin widens the area on each side, borders included: an area of zeros with a margin of 100
// takes in x and z from -100 to 100.
bool TownGenerator::InsideTown(engine::Vec3 position, float margin) {
  return position.x + margin >= area.x && position.x - margin <= area.z && position.z + margin >= area.y &&
         position.z - margin <= area.w;
}

void TownGenerator::OnStart() {
  if (generateOnStart) Run(Generate());
}

engine::Routine TownGenerator::Generate() {
  if (std::exchange(ready, true)) co_return;
  GenerateTown();
  co_await engine::Frames(2);
  for (size_t i = 0; i < parts.size(); ++i)
    if (parts[i] && rotation[i] != 0) parts[i]->Place().Rotate(float(rotation[i]), engine::kUp);
  co_await engine::Frames(4);
  Object().Send("MergeMeshNow");
}

void TownGenerator::GenerateTown() {
  int pick = engine::Random::Int(0, 10);
  // With 3 by 3 blocks of 300 the first cell lies 300 before this object on both axes, so the
  // middle one falls on it.
  const engine::Vec3 origin = Place().Position() - engine::Vec3(size.x - 1, 0, size.y - 1) * 0.5f * float(blockSize);
  const bool isPair = size == glm::ivec2(1, 2) || size == glm::ivec2(2, 1);
  size = isPair ? glm::ivec2(2, 1) : glm::max(size, 3);
  for (int j = 0; j < size.x; ++j) {
    for (int k = 0; k < size.y; ++k) {
      const bool isCorner = !isPair && (j == 0 || j == size.x - 1) && (k == 0 || k == size.y - 1);
      const Blocks& blocks = BlocksFor({j, k});
      const engine::SceneObject* const prefab = blocks.empty() ? nullptr : blocks[size_t(pick) % blocks.size()].Get();
      if (isCorner || !prefab) continue;
      // Steps by 1 or 2, since the upper bound is left out. Two blocks in a row from one list of
      // three or more therefore differ.
      pick += engine::Random::Int(1, 3);
      const engine::Vec3 position = origin + engine::Vec3(j, 0, k) * float(blockSize);
      parts.emplace_back(engine::SceneObject::CopyAt(*prefab, position, prefab->Place().Turn(), &Object()));
      // Has to grow in step with parts, because Generate turns parts[i] by rotation[i].
      rotation.push_back(YawFor({j, k}));
      parts.back()->SetActive(true);
    }
  }
}

// In a town of 5 by 5 the outer ring gives 0, the next ring 1 and the middle cell 2. In one of 3
// by 3 the middle cell gives 1, and so is low.
const TownGenerator::Blocks& TownGenerator::BlocksFor(glm::ivec2 cell) const {
  const int fromEdge = std::min({cell.x, cell.y, size.x - 1 - cell.x, size.y - 1 - cell.y});
  return fromEdge == 0 ? prefabSide : fromEdge == 1 ? prefabLo : prefabHi;
}

int TownGenerator::YawFor(glm::ivec2 cell) const {
  if (cell.x == 0) return 180;
  if (cell.x == size.x - 1) return 0;
  if (cell.y == 0) return 90;
  if (cell.y == size.y - 1) return 270;
  return engine::Random::Int(0, 4) * 90;
}

}  // namespace game
