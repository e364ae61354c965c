/*
 * Lays a flat ribbon along a row of points, two corners for each point, and hands it to the
 * renderer on the same object. BuildPath fills the mesh and ends with UpdateMesh, which needs that
 * mesh and so can't be the first call. The width must be set before BuildPath, as it goes into the
 * corners.
 */
#include "universe/screens/MapPath.h"

#include "base/Log.h"
#include "graphics/MeshRenderer.h"

namespace game {

using engine::Vec3;

BEHAVIOUR_TABLE(MapPath) {
  table.Fields<&MapPath::width, &MapPath::createTangent>();
}

void MapPath::BuildPath(std::span<const Vec3> point) {
  if (point.size() < 3) return;
  if (!mesh) mesh = std::make_shared<engine::Mesh>();
  mesh->Clear();
  std::vector<uint32_t>& triangles = mesh->submeshes.emplace_back();
  float along = 0;
  for (size_t i = 0; i < point.size(); ++i) {
    const Vec3 back = i == 0 ? point[0] - point[1] : point[i - 1] - point[i];
    const float length = glm::length(back);
    // Two equal points have no direction. Their side is then zero and the ribbon narrows to a
    // point there, instead of a division by zero.
    const Vec3 direction = length > 0 ? back / length : back;
    const Vec3 side = Vec3(direction.y, -direction.x, direction.z) * (width / 2);
    mesh->positions.insert(mesh->positions.end(), {point[i] - side, point[i] + side});
    mesh->uv.insert(mesh->uv.end(), {{along, 0}, {along, 1}});
    along += length / width;
    if (i == 0) continue;
    const auto first = uint32_t(2 * (i - 1));
    // Two triangles join this pair of corners to the one before: for i = 1 they are 0, 1, 2 and 2,
    // 1, 3.
    triangles.insert(triangles.end(), {first, first + 1, first + 2, first + 2, first + 1, first + 3});
  }
  UpdateMesh();
}

void MapPath::UpdateMesh() {
  auto* renderer = Object().Get<engine::MeshRenderer>();
  if (!renderer) {
    engine::Log::Error("MeshFilter not found!");
    return;
  }
  mesh->RecalculateNormals();
  mesh->Changed();
  renderer->mesh = mesh;
  if (createTangent) Object().Send("CreateTangent", mesh);
}

}  // namespace game
