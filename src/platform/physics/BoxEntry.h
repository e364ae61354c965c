// Where a ray, or a ball on its way, enters boxes: what every search tree asks thousands of times.
#pragma once

#include "base/Math.h"

namespace engine {

class BoxEntry {
 public:
  explicit BoxEntry(const Ray& ray, float radius = 0)
      : forMin_(ray.origin + radius),
        forMax_(ray.origin - radius),
        inverse_(1.0f / (ray.direction + 0.0f)) {}  // -0 becomes 0

  // The distance at which the ray enters the box, 0 inside it; infinite when it misses the box or reaches it later than
  // `length`. A NaN (a ray within the plane of a side) loses every comparison and so changes nothing; the order of the
  // arguments of min and max sees to that.
  float operator()(Vec3 min, Vec3 max, float length) const {
    const Vec3 a = (min - forMin_) * inverse_, b = (max - forMax_) * inverse_;
    float enter = 0, leave = length;
    enter = Larger(std::min(a.x, b.x), enter);
    leave = Smaller(std::max(b.x, a.x), leave);
    enter = Larger(std::min(a.y, b.y), enter);
    leave = Smaller(std::max(b.y, a.y), leave);
    enter = Larger(std::min(a.z, b.z), enter);
    leave = Smaller(std::max(b.z, a.z), leave);
    return enter <= leave ? enter : INFINITY;
  }

 private:
  static float Larger(float value, float than) { return value > than ? value : than; }
  static float Smaller(float value, float than) { return value < than ? value : than; }

  Vec3 forMin_, forMax_;  // instead of growing every box by the radius
  Vec3 inverse_;
};

}  // namespace engine
