/*
 * Does the arithmetic of layout on rectangles given by middle and size, and carries along how each
 * follows a resized window. Top, Bottom, Left and Right go through Cut, which shrinks the area it
 * is called on, so the order of cuts decides the layout; the other operations leave that area as
 * it was. Where At or Cut fixes a length, the axis trades its stretch for an anchor at that side.
 */
#include "ui/builders/Area.h"

#include "ui/services/Theme.h"

namespace game {
namespace {

float Distance(float gap) {
  return gap == Area::kGap ? Theme::Get().distances.neighbours : gap;
}

}  // namespace

Area Area::OfScreen(SceneObject& screen, Vec2 size) {
  Area area(screen, size);
  area.stretch_ = Vec2(1);
  return area;
}

Area Area::Inside(Vec2 margin) const {
  Area inside = *this;
  inside.size_ -= margin * 2.0f;
  return inside;
}

Area Area::At(Vec2 side, Vec2 size) const {
  Area part = *this;
  part.size_ = size;
  part.center_ += side * (size_ - size) * 0.5f;
  for (const int axis : {0, 1}) {
    if (size[axis] == size_[axis]) continue;  // it still reaches from side to side
    part.anchor_[axis] += side[axis] * stretch_[axis];
    part.stretch_[axis] = 0;
  }
  return part;
}

Area Area::Moved(Vec2 by) const {
  Area moved = *this;
  moved.center_ += by;
  return moved;
}

// The middle and the anchor start again at 0, since the spot itself already stands there.
Area Area::On(SceneObject& spot) const {
  Area seen(spot, size_);
  seen.stretch_ = stretch_;
  return seen;
}

// From a width of 10, 3 at the right with a gap of 1 get their middle at 3.5; 6 are left around
// -2. The clamp keeps an overfull area at 0.
Area Area::Cut(int axis, float side, float length, float gap) {
  Area cut = *this;
  cut.size_[axis] = length;
  cut.center_[axis] += side * (size_[axis] - length) / 2;
  cut.anchor_[axis] += side * stretch_[axis];
  cut.stretch_[axis] = 0;
  const float taken = length + Distance(gap);
  center_[axis] -= side * taken / 2;
  size_[axis] = std::max(size_[axis] - taken, 0.0f);
  return cut;
}

Area Area::Top(float height, float gap) {
  return Cut(1, 1, height, gap);
}

Area Area::Bottom(float height, float gap) {
  return Cut(1, -1, height, gap);
}

Area Area::Left(float width, float gap) {
  return Cut(0, -1, width, gap);
}

Area Area::Right(float width, float gap) {
  return Cut(0, 1, width, gap);
}

// The parts stay together, as their sizes do not grow with the window.
std::vector<Area> Area::Split(int axis, float side, int count, float gap) const {
  std::vector<Area> parts;
  Area rest = *this;
  // Without stretch the cuts add nothing to the anchor, so all parts share that of the whole.
  rest.stretch_[axis] = 0;
  const float length = (size_[axis] - Distance(gap) * float(count - 1)) / float(count);
  for (int i = 0; i < count; ++i) parts.push_back(rest.Cut(axis, side, length, gap));
  return parts;
}

std::vector<Area> Area::Columns(int count, float gap) const {
  return Split(0, -1, count, gap);
}

std::vector<Area> Area::Rows(int count, float gap) const {
  return Split(1, 1, count, gap);
}

}  // namespace game
