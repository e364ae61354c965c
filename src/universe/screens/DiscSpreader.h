// Moves discs apart until none lies on another, each as little as it takes. In every round each disc is drawn a little
// towards its home, then all that overlap push each other away; light ones give way to heavy ones. The pull dies down,
// so that the last rounds only separate.
#pragma once

#include <vector>

#include "base/Math.h"

namespace game {

class DiscSpreader {
 public:
  static constexpr int kNone = -1;
  struct Disc {
    engine::Vec2 home;  // from its leader's place, when it has one
    float radius;
    float lightness = 1;   // 0: it never moves
    int leader = kNone;    // an earlier disc, which it stays beside
    bool isFixed = false;  // to its leader: they move as one. Such discs are added right after it.
    engine::Vec2 place{0};
  };

  int Add(Disc disc);  // its number
  // All stay within `halfRoom` of the middle, and out of a lower left corner of that size.
  void Spread(engine::Vec2 halfRoom, engine::Vec2 corner);
  const std::vector<Disc>& Discs() const { return discs_; }

 private:
  struct Span {
    float left, right;
    size_t disc;
  };
  engine::Vec2 HomeOf(const Disc& disc) const;
  engine::Vec2 FreeHomeNear(const Disc& follower) const;
  size_t PieceOf(size_t disc) const;
  void Move(size_t piece, engine::Vec2 by);
  void Separate();
  void PushApart(size_t i, size_t j);

  std::vector<Disc> discs_;
  std::vector<Span> spans_;
};

}  // namespace game
