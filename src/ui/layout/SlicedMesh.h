// Meshes of frames that are cut into parts, so that their borders keep their size. The second texture channel tells
// shaders where a point lies in the frame: x, y in fifths of a unit from its middle, then half of its width and height.
#pragma once

#include "ui/common/Common.h"

namespace game {

class SlicedMesh {
 public:
  // Where the columns or rows of a frame lie, each as a place in the mesh (-0.5 to 0.5) and in the texture (0 to 1).
  struct Line {
    float place, texture;
  };
  using Lines = std::array<Line, 4>;

  // A border that is `border` wide (of the whole frame), and takes `margin` of the texture.
  static Lines Cut(float border, float margin);
  static constexpr std::array<Line, 2> kWhole{{{-0.5f, 0}, {0.5f, 1}}};

  // Replaces the mesh's content. `scale` is the size that the object has.
  static void Build(engine::Mesh& mesh, std::span<const Line> columns, std::span<const Line> rows, Vec2 scale);
  // Only moves what depends on the size; allocates nothing.
  static void Place(engine::Mesh& mesh, std::span<const Line> columns, std::span<const Line> rows, Vec2 scale);

  // A plain frame of that size, on an object of that scale; shared by all who ask.
  static MeshPtr Frame(Vec2 size, Vec2 objectScale = Vec2(1));
  // A square with sides of 1.
  static const MeshPtr& Square();
};

}  // namespace game
