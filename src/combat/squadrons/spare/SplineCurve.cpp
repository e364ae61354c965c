/*
 * Builds a flat curve through points and answers questions about its segments. CalculateSpline has
 * to run first: it fills the lists of points, directions and segment values that the other methods
 * read, and MakeBridge may then change directions. ControlPoints turns a segment into its four
 * Bézier points, from which places and velocities are calculated.
 */
#include "combat/squadrons/spare/SplineCurve.h"

#include "base/Numbers.h"

namespace game {

BEHAVIOUR_TABLE(SplineCurve) {
  table.Fields<&SplineCurve::pos, &SplineCurve::dir, &SplineCurve::par>();
}

void SplineCurve::CalculateSpline(std::span<const Vec3> point) {
  pos.clear();
  dir.clear();
  par.clear();
  for (const Vec3 place : point) pos.emplace_back(place.x, 0, place.z);
  // With fewer than two points `dir` and `par` stay empty, and the checked access in ControlPoints
  // throws.
  if (pos.size() < 2) return;
  for (int i = 0; i < int(pos.size()); ++i) dir.push_back(GetForwardControlPointDir(i));
  for (size_t i = 0; i + 1 < pos.size(); ++i) {
    const float length = glm::distance(pos[i], pos[i + 1]);
    // The number of sectors grows more slowly than the length and stays below 23: a length of 100
    // gives about 1.6, one of 2300 about 14.6.
    par.emplace_back(length / (length / 23 + 57), length / 3);
  }
  // The last point begins no segment; the copy keeps `par` as long as `pos`.
  par.push_back(par.back());
}

engine::Vec3 SplineCurve::GetForwardControlPointDir(int i) const {
  if (pos.size() < 2) return engine::kForward;
  const auto at = size_t(std::clamp(i, 0, SegmentsNum()));
  if (at == 0) return engine::Normalized(pos[1] - pos[0]);
  const Vec3 back = engine::Normalized(pos[at - 1] - pos[at]);
  if (at + 1 == pos.size()) return -back;
  const Vec3 on = engine::Normalized(pos[at + 1] - pos[at]);
  // Both unit vectors are turned to the same side of the curve, added and turned back, which gives
  // the direction halfway between coming and going. Coming along (1, 0, 0) and going along (0, 0,
  // 1) gives about (0.71, 0, 0.71).
  return Rotate90R(engine::Normalized(Rotate90L(on) + Rotate90R(back)));
}

void SplineCurve::MakeBridge(int i) {
  const auto at = size_t(i);
  // The handles then lie on the straight line between the two points. The neighbouring segments
  // share these directions and bend to meet it.
  dir.at(at) = dir.at(at + 1) = engine::Normalized(pos.at(at + 1) - pos.at(at));
}

std::array<engine::Vec3, 4> SplineCurve::ControlPoints(int i) const {
  const auto at = size_t(i);
  const float handle = par.at(at).y;
  return {pos.at(at), pos[at] + dir[at] * handle, pos.at(at + 1) - dir[at + 1] * handle, pos[at + 1]};
}

engine::Vec3 SplineCurve::GetPoint(int i, float t) const {
  const auto [p0, p1, p2, p3] = ControlPoints(i);
  return GetPoint(p0, p1, p2, p3, t);
}

engine::Vec3 SplineCurve::GetVelocity(int i, float t) const {
  const auto [p0, p1, p2, p3] = ControlPoints(i);
  return GetFirstDerivative(p0, p1, p2, p3, t);
}

engine::Vec3 SplineCurve::GetPoint(Vec3 p0, Vec3 p1, Vec3 p2, Vec3 p3, float t) {
  t = engine::Clamp01(t);
  const float s = 1 - t;
  return s * s * s * p0 + 3 * s * s * t * p1 + 3 * s * t * t * p2 + t * t * t * p3;
}

engine::Vec3 SplineCurve::GetFirstDerivative(Vec3 p0, Vec3 p1, Vec3 p2, Vec3 p3, float t) {
  t = engine::Clamp01(t);
  const float s = 1 - t;
  return 3 * s * s * (p1 - p0) + 6 * s * t * (p2 - p1) + 3 * t * t * (p3 - p2);
}

int SplineCurve::Sectors(int i) const {
  return engine::ToInt(par.at(size_t(i)).x);
}

int SplineCurve::SectorsNum() const {
  int sum = 0;
  // Adds up the whole numbers that Sectors gives, so the sum agrees with the pieces of the single
  // segments.
  for (int i = 0; i < SegmentsNum(); ++i) sum += Sectors(i);
  return sum;
}

}  // namespace game
