/*
 * Works out what a mesh can derive from its corners: normals, tangents and the box around it.
 * Tangents are built on the normals, so these have to be there first. Changed raises the version,
 * by which GetBounds knows that its stored box is out of date.
 */
#include "graphics/Mesh.h"

namespace engine {

void Mesh::Clear() {
  positions.clear();
  normals.clear();
  tangents.clear();
  uv.clear();
  uv2.clear();
  colors.clear();
  submeshes.clear();
  Changed();
}

size_t Mesh::TriangleCount() const {
  size_t corners = 0;
  for (const auto& submesh : submeshes) corners += submesh.size();
  return corners / 3;
}

void Mesh::RecalculateNormals() {
  normals.assign(positions.size(), Vec3(0));
  for (const auto& corners : submeshes) {
    // Written as i + 2 so that an empty list or an incomplete last triangle is passed over.
    for (size_t i = 0; i + 2 < corners.size(); i += 3) {
      const Vec3 a = positions[corners[i]], b = positions[corners[i + 1]], c = positions[corners[i + 2]];
      const Vec3 normal = glm::cross(b - a, c - a);  // its length is the area, so large faces count more
      for (size_t k = 0; k < 3; ++k) normals[corners[i + k]] += normal;
    }
  }
  for (Vec3& normal : normals) normal = Normalized(normal);
  Changed();
}

void Mesh::RecalculateTangents() {
  tangents.assign(positions.size(), Vec4(1, 0, 0, 1));
  if (uv.size() != positions.size() || normals.size() != positions.size()) return;
  std::vector<Vec3> along(positions.size(), Vec3(0)), across(positions.size(), Vec3(0));
  for (const auto& corners : submeshes) {
    for (size_t i = 0; i + 2 < corners.size(); i += 3) {
      const uint32_t a = corners[i], b = corners[i + 1], c = corners[i + 2];
      const Vec3 ab = positions[b] - positions[a], ac = positions[c] - positions[a];
      const Vec2 s = uv[b] - uv[a], t = uv[c] - uv[a];
      const float area = s.x * t.y - t.x * s.y;
      // A triangle without area in the picture has no direction and would divide by zero.
      if (std::abs(area) < 1e-12f) continue;
      // Solves for the directions in which u and v grow. With ab (2,0,0), ac (0,2,0), s (1,0) and
      // t (0,1), u is (2,0,0) and v is (0,2,0).
      const Vec3 u = (ab * t.y - ac * s.y) / area, v = (ac * s.x - ab * t.x) / area;
      for (const uint32_t corner : {a, b, c}) {
        along[corner] += u;
        across[corner] += v;
      }
    }
  }
  for (size_t i = 0; i < positions.size(); ++i) {
    // Takes out the part along the normal, so that the tangent is square to it.
    const Vec3 tangent = Normalized(along[i] - normals[i] * glm::dot(normals[i], along[i]));
    if (tangent == Vec3(0)) {  // the picture gives no direction here: any will do
      // A normal close to the z axis takes kUp, as its cross product with kForward would nearly
      // vanish.
      const Vec3 any = Normalized(glm::cross(normals[i], std::abs(normals[i].z) < 0.9f ? kForward : kUp));
      if (any != Vec3(0)) tangents[i] = Vec4(any, 1);
      continue;
    }
    // -1 marks a mirrored picture, where the cross product points against v.
    const float side = glm::dot(glm::cross(normals[i], tangent), across[i]) < 0 ? -1.0f : 1.0f;
    tangents[i] = Vec4(tangent, side);
  }
  Changed();
}

const Bounds& Mesh::GetBounds() const {
  // Versions start at 1 and 0, so the first call does the work. Positions written without Changed
  // leave the old box.
  if (boundsVersion_ == version_) return bounds_;
  bounds_ = {};
  for (const Vec3& position : positions) bounds_.Add(position);
  boundsVersion_ = version_;
  return bounds_;
}

}  // namespace engine
