// Finds a drawing order for a flat picture, such as the interface, that looks the same and takes fewer calls. Only what
// overlaps must keep its order, so each piece slips in behind the latest one that looks like it, or at least has its
// shader, unless something that it overlaps lies between. The first of a kind goes as far to the front as it can, where
// it is in the way of none that follow.
#pragma once

#include "graphics/DrawItem.h"

namespace engine {

class FlatOrder {
 public:
  struct Piece {
    Vec2 min, max;  // on the screen
    uint64_t look;
    uint32_t item;
    uint16_t shader;
  };

  void Clear() { pieces_.clear(); }
  void Add(const DrawItem& item, uint32_t number, const View& view);  // from far to near
  std::span<const Piece> Pieces() const { return pieces_; }

 private:
  size_t PlaceFor(const Piece& piece) const;

  std::vector<Piece> pieces_;
};

}  // namespace engine
