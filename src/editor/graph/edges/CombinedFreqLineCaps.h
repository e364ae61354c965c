// The small squares in the middle of all edges in one mesh. They show which way an edge leads, and take the taps on it.
#pragma once

#include <span>

#include "editor/graph/edges/QuadSlots.h"

namespace game {

class CombinedFreqLineCaps : public QuadSlots {
  BEHAVIOUR(CombinedFreqLineCaps, QuadSlots)

 public:
  int Add(Vec2 p);  // its slot
  void Move(int idx, Vec2 p);
  void Remove(int idx) { RemoveSlot(idx); }
  Vec3 GetPosition(int idx) const;
  void Point(int idx, Vec2 direction);  // its arrow
  void SetColor(int idx, Color color) { SetSlotColor(idx, color); }
  void UpdateAll(std::span<const Vec2> list);
};

}  // namespace game
