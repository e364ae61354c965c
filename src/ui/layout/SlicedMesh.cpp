/*
 * Makes flat grids of corners from lists of columns and rows. Build sizes the arrays, lets Place
 * fill them and adds the triangles; Place alone suffices afterwards, as long as the numbers of
 * columns and rows stay the same. Frame keeps plain meshes for reuse by size and scale.
 */
#include "ui/layout/SlicedMesh.h"

#include "graphics/Mesh.h"

namespace game {

using engine::Mesh;

SlicedMesh::Lines SlicedMesh::Cut(float border, float margin) {
  // A border of 0.1 with a margin of 0.2 puts the lines at -0.5, -0.4, 0.4 and 0.5, with texture
  // 0, 0.2, 0.8 and 1.
  return {{{-0.5f, 0}, {border - 0.5f, margin}, {0.5f - border, 1 - margin}, {0.5f, 1}}};
}

void SlicedMesh::Build(Mesh& mesh, std::span<const Line> columns, std::span<const Line> rows, Vec2 scale) {
  mesh.Clear();
  const size_t corners = columns.size() * rows.size();
  mesh.positions.resize(corners);
  mesh.uv.resize(corners);
  mesh.uv2.resize(corners);
  Place(mesh, columns, rows, scale);

  // Corners run from the upper left one to the right, then downwards.
  std::vector<uint32_t>& triangles = mesh.submeshes.emplace_back();
  const uint32_t width = uint32_t(columns.size());
  for (uint32_t row = 0; row + 1 < rows.size(); ++row) {
    for (uint32_t column = 0; column + 1 < width; ++column) {
      const uint32_t i = row * width + column;
      // Two triangles per cell: in a grid 4 wide, the first cell gives 0, 1, 4 and 1, 5, 4.
      triangles.insert(triangles.end(), {i, i + 1, i + width, i + 1, i + width + 1, i + width});
    }
  }
  mesh.RecalculateNormals();
  mesh.Changed();
}

void SlicedMesh::Place(Mesh& mesh, std::span<const Line> columns, std::span<const Line> rows, Vec2 scale) {
  size_t i = 0;
  // Rows are listed from the bottom, so they are walked backwards to start with the top one.
  for (auto row = rows.rbegin(); row != rows.rend(); ++row) {
    for (const Line& column : columns) {
      mesh.positions[i] = {column.place, row->place, 0};
      mesh.uv[i] = {column.texture, row->texture};
      mesh.uv2[i] = {scale.x * column.place / 5, scale.y * row->place / 5, scale.x / 2, scale.y / 2};
      ++i;
    }
  }
  mesh.Changed();
}

MeshPtr SlicedMesh::Frame(Vec2 size, Vec2 objectScale) {
  static std::map<std::array<int, 4>, std::weak_ptr<Mesh>> frames;
  constexpr float kSteps = 1000;  // to the unit
  const engine::Vec4 key = Vec4(size, objectScale) * kSteps;
  // Holds no ownership: a mesh goes when its last user does, and the entry is filled again on
  // demand.
  std::weak_ptr<Mesh>& known = frames[{int(key.x), int(key.y), int(key.z), int(key.w)}];
  MeshPtr mesh = known.lock();
  if (mesh) return mesh;
  known = mesh = std::make_shared<Mesh>();
  Build(*mesh, kWhole, kWhole, size);
  // An object scale of 2 and a size of 4 give a mesh 2 wide, which is drawn 4 wide.
  for (Vec3& position : mesh->positions) position *= Vec3(size / objectScale, 1);
  return mesh;
}

const MeshPtr& SlicedMesh::Square() {
  static const MeshPtr square = Frame({1, 1});
  return square;
}

}  // namespace game
