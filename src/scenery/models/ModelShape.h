// The triangles of a model while it is put together and baked, and their packing into a mesh.
//
// Each triangle has corners of its own. ModelMesh packs, for the shaders `hull` and `alien`:
//   uv      place in the plate picture
//   uv2     x, y, z: distance to the three edges, in widths of the worn edge (kNoEdge where an edge is not hard);
//           w: light that reaches the corner, 0..1
//   colors  r: paint slot / 255; g: share of lit windows; b: size of the pattern in alien skin
#pragma once

#include <array>
#include <memory>
#include <vector>

#include "graphics/Mesh.h"
#include "scenery/models/ModelRecipes.h"

namespace game {

inline constexpr float kNoEdge = 1000;

struct ModelTriangle {
  std::array<engine::Vec3, 3> at;  // clockwise seen from outside
  std::array<engine::Vec3, 3> normal{};
  std::array<float, 3> light{1, 1, 1};
  float windows = 0;
  float grain = 0;  // mean area of the triangles of its part: the finest parts are left out from afar
  uint8_t paint = 0;
  uint8_t hardEdges = 0;  // bit i: the edge opposite corner i
  bool moves = false;     // belongs to a turret of this model, or to the barrels if it is a turret itself

  // Points outward; twice as long as the triangle's area.
  engine::Vec3 Facing() const { return glm::cross(at[1] - at[0], at[2] - at[0]); }
  void Flip();
};

using ModelShape = std::vector<ModelTriangle>;

// Adds the shape once more, moved by the matrix, which may mirror it.
void AddMoved(ModelShape& to, const ModelShape& shape, const engine::Mat4& matrix);

float AreaOf(const ModelShape& shape);

// The shape as it is seen from afar: without its finest parts, such as guns and engine bells, which hold most of its
// triangles and little of its outline.
ModelShape FarShape(ModelShape shape);

std::shared_ptr<engine::Mesh> ModelMesh(const ModelShape& shape, const ModelRecipe& look);

}  // namespace game
