/*
 * Spreads the two ends of a line sideways into the four corners of a quad; MoveLine makes it just
 * wide enough for a straight line, BendLine wide enough for the swerve.
 */
#include "editor/graph/edges/CombinedFreqLineMaker.h"

namespace game {

BEHAVIOUR_TABLE(CombinedFreqLineMaker) {}

Vec2 CombinedFreqLineMaker::SideOf(Vec2 p, Vec2 q) {
  const Vec2 way = p - q;
  const float length = glm::length(way);
  return length > 0 ? Vec2(way.y, -way.x) / length : Vec2(0);
}

int CombinedFreqLineMaker::AddLine(Vec2 p, Vec2 q) {
  const int idx = AddSlot();
  MoveLine(idx, p, q);
  return idx;
}

void CombinedFreqLineMaker::MoveLine(int idx, Vec2 p, Vec2 q) {
  const Vec2 side = SideOf(p, q) * width;
  SetSlot(idx, {p - side, p + side, q + side, q - side}, glm::distance(p, q) * 0.5f / width);
  SetSlotValues(idx, Vec4(0));
}

// The quad is as wide as the line swerves to either side; the shader draws the line in it.
void CombinedFreqLineMaker::BendLine(int idx, Vec2 p, Vec2 q, float bend) {
  const float reach = std::abs(bend) + width;
  const Vec2 side = SideOf(p, q) * reach;
  SetSlot(idx, {p - side, p + side, q + side, q - side}, 1);
  // With a bend of 0.8 and a width of 0.1 reach is 0.9, and the first two values are about 0.89
  // and 0.11, shares of half the quad. The lower limit of width keeps two equal ends from causing
  // a division by zero.
  SetSlotValues(idx, {bend / reach, width / reach, bend / std::max(glm::distance(p, q), width), 0});
}

void CombinedFreqLineMaker::UpdateAll(std::span<const Vec2> list) {
  const size_t lines = std::min(list.size() / 2, size_t(Count()));
  for (size_t k = 0; k < lines; ++k) MoveLine(int(k), list[2 * k], list[2 * k + 1]);
  ApplyMove();
}

}  // namespace game
