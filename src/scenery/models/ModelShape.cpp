/*
 * Moves, thins out and packs lists of triangles. AddMoved appends a transformed copy of one shape
 * to another, FarShape cuts a shape down for the distance, and ModelMesh turns the outcome into
 * vertices for the shaders. Flip serves them by reversing a triangle's winding while its corners,
 * normals, light and edge bits stay matched.
 */
#include "scenery/models/ModelShape.h"

#include <glm/matrix.hpp>

namespace game {
namespace {

using engine::Vec2;
using engine::Vec3;
using engine::Vec4;

// The plate picture is laid on along the main axis of a face, so that rows of windows stay level.
Vec2 PlatePlace(Vec3 at, Vec3 facing) {
  const Vec3 size = glm::abs(facing);
  if (size.y >= size.x && size.y >= size.z) return {at.x, at.z};
  return size.x >= size.z ? Vec2(at.z, at.y) : Vec2(at.x, at.y);
}

// A corner lies on two of the edges, at distance 0; from the third it is as far as the triangle is
// high, double area / edge length. With legs 3 and 4 the right-angled corner gets 12 / 5 = 2.4,
// divided by the width. A soft edge has kNoEdge at all three corners, so interpolation cannot
// bring it near 0.
Vec3 EdgeDistances(const ModelTriangle& triangle, int corner, float width) {
  const float doubleArea = glm::length(triangle.Facing());
  Vec3 distances(0);
  for (int edge = 0; edge < 3; ++edge) {
    if (!(triangle.hardEdges >> edge & 1)) {
      distances[edge] = kNoEdge;
    } else if (edge == corner) {
      const float length = glm::length(triangle.at[(edge + 1) % 3] - triangle.at[(edge + 2) % 3]);
      distances[edge] = doubleArea / (length * width);
    }
  }
  return distances;
}

}  // namespace

void ModelTriangle::Flip() {
  std::swap(at[1], at[2]);
  std::swap(normal[1], normal[2]);
  std::swap(light[1], light[2]);
  // Bit i belongs to the edge opposite corner i, so bits 1 and 2 trade places with their corners:
  // 0b011 becomes 0b101.
  hardEdges = uint8_t((hardEdges & 1) | (hardEdges & 2) << 1 | (hardEdges & 4) >> 1);
}

void AddMoved(ModelShape& to, const ModelShape& shape, const engine::Mat4& matrix) {
  const glm::mat3 turn(matrix);
  // The inverse transpose keeps normals upright on their faces under uneven scale; the matrix must
  // be invertible.
  const glm::mat3 normals = glm::transpose(glm::inverse(turn));
  const bool mirrors = glm::determinant(turn) < 0;
  // Grain is an area: doubling all lengths gives determinant 8, and 8^(2/3) = 4.
  const float areaScale = std::pow(std::abs(glm::determinant(turn)), 2.0f / 3);
  to.reserve(to.size() + shape.size());
  for (ModelTriangle triangle : shape) {
    for (int i = 0; i < 3; ++i) {
      triangle.at[i] = Vec3(matrix * Vec4(triangle.at[i], 1));
      triangle.normal[i] = engine::Normalized(normals * triangle.normal[i]);
    }
    triangle.grain *= areaScale;
    // Mirroring reverses the winding, which would leave Facing pointing inward.
    if (mirrors) triangle.Flip();
    to.push_back(triangle);
  }
}

float AreaOf(const ModelShape& shape) {
  float area = 0;
  for (const ModelTriangle& triangle : shape) area += glm::length(triangle.Facing()) / 2;
  return area;
}

ModelShape FarShape(ModelShape shape) {
  constexpr float kAreaLeftOut = 0.16f;
  const int engineGlow = PaintSlot('e');
  std::ranges::stable_sort(shape, {}, &ModelTriangle::grain);
  // The finest triangles use up the budget first, and the grain at which it runs out is kept
  // whole. Of area 100 the budget is 16: if grain 1 covers 10 and grain 2 covers 20, only grain 1
  // goes.
  float left = AreaOf(shape) * kAreaLeftOut, finestKept = 0;
  for (auto triangle = shape.begin(); triangle != shape.end() && left > 0; ++triangle) {
    left -= glm::length(triangle->Facing()) / 2;
    finestKept = triangle->grain;
  }
  std::erase_if(shape, [&](const ModelTriangle& one) { return one.grain < finestKept && one.paint != engineGlow; });
  return shape;
}

std::shared_ptr<engine::Mesh> ModelMesh(const ModelShape& shape, const ModelRecipe& look) {
  auto mesh = std::make_shared<engine::Mesh>();
  mesh->name = look.name;
  const size_t corners = shape.size() * 3;
  mesh->positions.reserve(corners);
  mesh->normals.reserve(corners);
  mesh->uv.reserve(corners);
  mesh->uv2.reserve(corners);
  mesh->colors.reserve(corners);
  auto& indices = mesh->submeshes.emplace_back();
  indices.reserve(corners);
  const float pattern = std::min(3.4f / look.tile, 1.0f);
  for (const ModelTriangle& triangle : shape) {
    const Vec3 facing = triangle.Facing();
    for (int i = 0; i < 3; ++i) {
      // Vertices are not shared, because edge distances differ from triangle to triangle.
      indices.push_back(uint32_t(mesh->positions.size()));
      mesh->positions.push_back(triangle.at[i]);
      mesh->normals.push_back(triangle.normal[i]);
      mesh->uv.push_back(PlatePlace(triangle.at[i], facing) / look.tile);
      mesh->uv2.emplace_back(EdgeDistances(triangle, i, look.edge), triangle.light[i]);
      mesh->colors.push_back({float(triangle.paint) / 255.0f, triangle.windows, pattern, 1});
    }
  }
  mesh->Changed();
  return mesh;
}

}  // namespace game
