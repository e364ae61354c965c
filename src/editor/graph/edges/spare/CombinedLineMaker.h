// A whole set of lines in one mesh, made in one go.
#pragma once

#include <span>

#include "editor/graph/edges/QuadSlots.h"

namespace game {

class CombinedLineMaker : public QuadSlots {
  BEHAVIOUR(CombinedLineMaker, QuadSlots)

 public:
  void Draw(std::span<const Vec3> list);  // two ends for each line; z is how many times as thick it is at that end
};

}  // namespace game
