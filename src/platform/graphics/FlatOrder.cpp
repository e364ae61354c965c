/*
 * Add lays a piece's box flat on the view's right and up axes, then inserts the piece where
 * PlaceFor says. PlaceFor walks back from the end of the list, so pieces have to be added from far
 * to near.
 */
#include "graphics/FlatOrder.h"

namespace engine {
namespace {

constexpr size_t kLongestSlip = 64;  // pieces, so that a full screen takes no more time for each than a plain one

bool Overlap(const FlatOrder::Piece& a, const FlatOrder::Piece& b) {
  return a.min.x < b.max.x && b.min.x < a.max.x && a.min.y < b.max.y && b.min.y < a.max.y;
}

}  // namespace

void FlatOrder::Add(const DrawItem& item, uint32_t number, const View& view) {
  const Material& material = *item.material;
  // Without a mesh, or with depth in use, the rectangle stays endless: it overlaps its neighbour
  // at once, so the piece stays last and later ones with another look cannot slip past it.
  Piece piece{Vec2(-INFINITY), Vec2(INFINITY), material.Look(), number, material.GetShader()->Number()};
  const bool slips = !pieces_.empty() && pieces_.back().look != piece.look;
  if (item.mesh && material.State().depth == Depth::off) {
    const Bounds& box = item.mesh->GetBounds();
    const Mat4& m = item.matrix;
    const Vec3 half = box.Size() / 2.0f, right = view.Right(), up = view.Up();
    const auto seen = [&](Vec3 way) { return Vec2(glm::dot(way, right), glm::dot(way, up)); };
    const Vec2 middle = seen(Vec3(m * Vec4(box.Center(), 1)));
    // Absolute values make the box's three half axes add up: a square of half size 1 turned by 45
    // degrees reaches 0.71 + 0.71 = 1.41.
    const Vec2 reach =
        glm::abs(seen(Vec3(m[0]))) * half.x + glm::abs(seen(Vec3(m[1]))) * half.y + glm::abs(seen(Vec3(m[2]))) * half.z;
    piece.min = middle - reach;
    piece.max = middle + reach;
  }
  pieces_.insert(slips ? pieces_.begin() + ptrdiff_t(PlaceFor(piece)) : pieces_.end(), piece);
}

size_t FlatOrder::PlaceFor(const Piece& piece) const {
  const size_t end = pieces_.size();
  std::optional<size_t> behindItsShader;
  size_t betweenShaders = end;
  for (size_t place = end; end - place <= kLongestSlip; --place) {
    if (place == 0) return behindItsShader.value_or(0);
    const Piece& before = pieces_[place - 1];
    if (before.look == piece.look) return place;
    if (before.shader == piece.shader && !behindItsShader) behindItsShader = place;
    // A gap between two shaders, so that the newcomer splits no run of one shader.
    if (place < end && before.shader != pieces_[place].shader) betweenShaders = place;
    if (Overlap(before, piece)) break;
  }
  return behindItsShader.value_or(betweenShaders);
}

}  // namespace engine
