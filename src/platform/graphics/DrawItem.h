// What renderers hand to a picture, and where the picture is taken from.
#pragma once

#include <array>
#include <span>
#include <utility>

#include "graphics/Material.h"
#include "graphics/Mesh.h"

namespace engine {

class DrawList;

struct ClipRect {
  static constexpr float kOpen = 1e30f;
  float minX = -kOpen, maxX = kOpen, minY = -kOpen, maxY = kOpen;
  bool operator==(const ClipRect&) const = default;
};

struct View {
  Mat4 view{1}, projection{1};
  Vec3 eye{0}, forward{0, 0, 1};
  int width = 1, height = 1;
  bool mirrored = false;  // faces of a cube map are drawn upside down

  Vec3 Right() const { return {view[0].x, view[1].x, view[2].x}; }
  Vec3 Up() const { return {view[0].y, view[1].y, view[2].y}; }
  // How much larger things look than in a picture of 65 degrees; 1 in a wider one.
  float Zoom() const { return glm::max(glm::abs(projection[1].y) / 1.57f, 1.0f); }
};

// Four corners in the world that carry their values themselves, so that any number of them is drawn in one call.
struct Quad {
  std::array<Vec3, 4> corners;  // lower left, upper left, upper right, lower right
  Color color;                  // "color" in shaders, 0..1
  Vec4 values{0};               // "uv2" in shaders
  Vec2 uvMin{0}, uvMax{1};

  // `x` and `y` lead from the middle to the right and to the upper side.
  static std::array<Vec3, 4> Around(Vec3 middle, Vec3 x, Vec3 y) {
    return {middle - x - y, middle - x + y, middle + x + y, middle + x - y};
  }
};

// The mesh and the material must live until the picture is drawn.
struct DrawItem {
  const Mesh* mesh = nullptr;  // none: it consists of quads
  const Material* material = nullptr;
  Mat4 matrix{1};
  ClipRect clip;
  float opacity = 1;
  Vec3 center{0};  // in the world; its depth sorts what is transparent
  uint32_t submesh = 0;
  uint32_t order = 0;                     // place in the hierarchy, for equal depths
  uint32_t firstQuad = 0, quadCount = 0;  // in its list
};

}  // namespace engine
