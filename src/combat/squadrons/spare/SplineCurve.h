// A smooth, flat curve through a row of points. Segment i is a cubic Bézier curve from point i to the next, and t runs
// from 0 to 1 along it.
#pragma once

#include <array>
#include <span>
#include <vector>

#include "scene/Behaviour.h"

namespace game {

class SplineCurve : public engine::Behaviour {
  BEHAVIOUR(SplineCurve, Behaviour)

 public:
  using Vec3 = engine::Vec3;

  void CalculateSpline(std::span<const Vec3> point);
  Vec3 GetForwardControlPointDir(int i) const;
  void MakeBridge(int i);  // makes the segment straight

  Vec3 GetPoint(int i, float t) const;
  Vec3 GetVelocity(int i, float t) const;
  Vec3 GetDirection(int i, float t) const { return engine::Normalized(GetVelocity(i, t)); }
  Vec3 GetRight(int i, float t) const { return Rotate90R(GetDirection(i, t)); }
  int SegmentsNum() const { return int(pos.size()) - 1; }
  int Sectors(int i) const;  // into how many straight pieces the segment is best cut
  int SectorsNum() const;

  static Vec3 Rotate90L(Vec3 v) { return {-v.z, v.y, v.x}; }
  static Vec3 Rotate90R(Vec3 v) { return {v.z, v.y, -v.x}; }
  static Vec3 GetPoint(Vec3 p0, Vec3 p1, Vec3 p2, Vec3 p3, float t);
  static Vec3 GetFirstDerivative(Vec3 p0, Vec3 p1, Vec3 p2, Vec3 p3, float t);

  std::vector<Vec3> pos, dir;     // the points, and the direction of the curve in each
  std::vector<engine::Vec2> par;  // of each segment: its sectors, and the length of its handles

 private:
  std::array<Vec3, 4> ControlPoints(int i) const;
};

}  // namespace game
