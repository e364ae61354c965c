/*
 * Gives each cap a slot of four corners, a square that reaches as far as width from its middle
 * along both axes.
 */
#include "editor/graph/edges/CombinedFreqLineCaps.h"

namespace game {

BEHAVIOUR_TABLE(CombinedFreqLineCaps) {}

int CombinedFreqLineCaps::Add(Vec2 p) {
  const int idx = AddSlot();
  Move(idx, p);
  return idx;
}

void CombinedFreqLineCaps::Move(int idx, Vec2 p) {
  SetSlot(idx, {p - width, p + Vec2(-width, width), p + width, p + Vec2(width, -width)}, 1);
}

// Corners 0 and 2 lie opposite each other, so their mean is the middle given to Move.
Vec3 CombinedFreqLineCaps::GetPosition(int idx) const {
  return (mesh->positions[size_t(idx) * 4] + mesh->positions[size_t(idx) * 4 + 2]) / 2.0f;
}

void CombinedFreqLineCaps::Point(int idx, Vec2 direction) {
  // Normalising a zero vector would give NaN.
  const Vec2 way = direction == Vec2(0) ? Vec2(1, 0) : glm::normalize(direction);
  SetSlotValues(idx, Vec4(way, 0, 0));
}

void CombinedFreqLineCaps::UpdateAll(std::span<const Vec2> list) {
  for (size_t k = 0; k < std::min(list.size(), size_t(Count())); ++k) Move(int(k), list[k]);
  ApplyMove();
}

}  // namespace game
