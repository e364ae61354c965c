// The search tree over the triangles of one mesh, as the mesh was when the tree was made. Shared by all colliders of
// the mesh, whatever their places and sizes.
#pragma once

#include <memory>

#include "base/Math.h"
#include "graphics/Mesh.h"

namespace engine {

class MeshTree {
 public:
  static std::shared_ptr<const MeshTree> Of(const Mesh& mesh);
  explicit MeshTree(const Mesh& mesh);
  ~MeshTree();

  uint32_t Version() const { return version_; }

  // In the mesh's own space; the direction may have any length, and distances are counted in it.
  bool MeetsRay(const Ray& ray, float& distance, int& triangle) const;
  void CollectIn(const Bounds& box, std::vector<int>& triangles) const;
  std::array<Vec3, 3> Corners(int triangle) const {
    const uint32_t* corner = &corners_[size_t(triangle) * 3];
    return {points_[corner[0]], points_[corner[1]], points_[corner[2]]};
  }

 private:
  struct Search;

  std::vector<Vec3> points_;
  std::vector<uint32_t> corners_;
  std::unique_ptr<Search> search_;  // none for an empty mesh
  uint32_t version_;
};

}  // namespace engine
