// How far an edge's line swerves, so that it does not run behind a node which it only passes, and seem to begin there.
// Lengths are units of the canvas.
#pragma once

#include <span>

#include "base/Math.h"

namespace game {

class LineBend {
 public:
  // From the middle of the straight way, towards CombinedFreqLineMaker::SideOf; 0 where that way is free. The nodes
  // stand from left to right; those at its ends may be among them.
  static float Find(engine::Vec2 from, engine::Vec2 to, std::span<const engine::Vec2> nodes);

  static float At(float part) { return 4 * part * (1 - part); }  // of the bend, at that part of the way
};

}  // namespace game
