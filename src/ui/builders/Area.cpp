#include "ui/builders/Area.h"

#include "ui/services/Theme.h"

namespace game {
namespace {

float Distance(float gap) {
  return gap == Area::kGap ? Theme::Get().distances.neighbours : gap;
}

}  // namespace

Area Area::Cut(int axis, float side, float length, float gap) {
  Area cut = *this;
  cut.size_[axis] = length;
  cut.center_[axis] += side * (size_[axis] - length) / 2;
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

std::vector<Area> Area::Columns(int count, float gap) const {
  std::vector<Area> columns;
  Area rest = *this;
  const float width = (size_.x - Distance(gap) * float(count - 1)) / float(count);
  for (int i = 0; i < count; ++i) columns.push_back(rest.Left(width, gap));
  return columns;
}

std::vector<Area> Area::Rows(int count, float gap) const {
  std::vector<Area> rows;
  Area rest = *this;
  const float height = (size_.y - Distance(gap) * float(count - 1)) / float(count);
  for (int i = 0; i < count; ++i) rows.push_back(rest.Top(height, gap));
  return rows;
}

}  // namespace game
