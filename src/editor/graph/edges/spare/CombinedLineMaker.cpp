/*
 * Turns pairs of points into tapered quads, replacing all earlier ones.
 */
#include "editor/graph/edges/spare/CombinedLineMaker.h"

#include "editor/graph/edges/CombinedFreqLineMaker.h"

namespace game {

BEHAVIOUR_TABLE(CombinedLineMaker) {}

void CombinedLineMaker::Draw(std::span<const Vec3> list) {
  Clear();
  // A last point without a partner is left out: five points give two lines.
  for (size_t k = 0; k + 1 < list.size(); k += 2) {
    const Vec2 p(list[k]), q(list[k + 1]);
    const Vec2 side = CombinedFreqLineMaker::SideOf(p, q) * width;
    const Vec2 atP = side * list[k].z, atQ = side * list[k + 1].z;
    SetSlot(AddSlot(), {p - atP, p + atP, q + atQ, q - atQ}, 1);
  }
  UpdateMeshData();
}

}  // namespace game
