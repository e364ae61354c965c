// A band through points in the world that turns its flat side to the eye. Its picture runs from the first point to the
// last. It is made of quads, and drawn in one call with all sprites of its material.
#pragma once

#include "graphics/Renderer.h"

namespace engine {

class Ribbon : public Renderer {
  COMPONENT(Ribbon, Renderer)
 public:
  struct Point {
    Vec3 place;
    float along;  // 0..1
  };
  static constexpr size_t kRoom = 10;  // so many points are added without an allocation

  Ribbon() { points.reserve(kRoom); }

  std::vector<Point> points;
  Color color;
  Vec2 width{1};       // at 0 and at 1
  Vec4 values{0};      // "uv2" in its shader
  float clearing = 0;  // it thins out to nothing within this distance of the eye

  Bounds WorldBounds() const override;
  void AddTo(DrawList& list, const View& view, const Bounds& worldBounds) const override;

 private:
  Vec3 SideAt(size_t point, Vec3 eye) const;
};

}  // namespace engine
