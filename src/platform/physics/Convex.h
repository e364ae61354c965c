// The simplest solid pieces that all shapes consist of: up to eight corners, and a radius that rounds them. One corner
// is a ball, two are a capsule, three a triangle, eight a box. A piece swept along a way has twice as many.
#pragma once

#include <array>

#include "base/Math.h"

namespace engine {

struct Convex {
  std::array<Vec3, 16> corners;  // of a box: bit 0 of the number is the x side, bit 1 y, bit 2 z
  int count = 0;
  float radius = 0;
  int triangle = -1;  // its number in a mesh

  Convex() = default;
  Convex(std::initializer_list<Vec3> points, float rounding, int number = -1);
  Bounds GetBounds() const;
  void Add(const Convex& other);  // the hull of both, for a shape that moved

  static bool Overlap(const Convex& a, const Convex& b);
  // A ball that moves along the ray meets the piece before `distance`; it must not touch it at the start. Triangles
  // and boxes count from outside only.
  bool MeetsBall(const Ray& way, float ballRadius, float& distance, Vec3& point, Vec3& normal) const;
  // Does the ball touch the piece, and where is the highest point that both share?
  bool TouchesBall(Vec3 center, float ballRadius, Vec3& highest) const;
};

// A ray from outside meets a capsule (or a ball, when both ends are one) before `distance`.
bool RayMeetsCapsule(const Ray& ray, Vec3 from, Vec3 to, float radius, float& distance, Vec3& normal);

}  // namespace engine
