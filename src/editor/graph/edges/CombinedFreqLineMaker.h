// All lines of the logic graph in one mesh, each with a colour of its own.
#pragma once

#include <span>

#include "editor/graph/edges/QuadSlots.h"

namespace game {

class CombinedFreqLineMaker : public QuadSlots {
  BEHAVIOUR(CombinedFreqLineMaker, QuadSlots)

 public:
  int AddLine(Vec2 p, Vec2 q);  // its slot
  void MoveLine(int idx, Vec2 p, Vec2 q);
  void BendLine(int idx, Vec2 p, Vec2 q, float bend);  // as LineBend has it
  void RemoveLine(int idx) { RemoveSlot(idx); }
  void SetLineColor(int idx, Color clr) { SetSlotColor(idx, clr); }
  Color GetLineColor(int idx) const { return mesh->colors[size_t(idx) * 4]; }
  void UpdateAll(std::span<const Vec2> list);  // two ends for each line

  // To the right of the way from q to p, of length 1; 0 when they are the same point.
  static Vec2 SideOf(Vec2 p, Vec2 q);
};

}  // namespace game
