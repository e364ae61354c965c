// The search tree over the triangles of one mesh, as the mesh was when the tree was made. Shared by all colliders of
// the mesh, whatever their places and sizes.
#pragma once

#include <array>
#include <memory>
#include <vector>

#include "graphics/Mesh.h"

namespace engine {

class MeshTree {
 public:
  static std::shared_ptr<const MeshTree> Of(const Mesh& mesh);
  explicit MeshTree(const Mesh& mesh);

  uint32_t Version() const { return version_; }

  struct Face {
    Vec3 corner, toSecond, toThird;
    int number;  // in the mesh, through all sub-meshes
  };
  // In the mesh's own space. The ray's direction may have any length; distances are counted in it.
  const Face* MeetsRay(const Ray& ray, float& distance) const;
  template <class Visit>
  void ForEachIn(const Bounds& box, Visit visit) const {
    if (nodes_.empty()) return;
    uint32_t open[kDeepest], count = 0;
    open[count++] = 0;
    while (count > 0) {
      const Node& node = nodes_[open[--count]];
      if (glm::any(glm::greaterThan(node.min, box.max)) || glm::any(glm::lessThan(node.max, box.min))) continue;
      if (node.faceCount == 0) {
        open[count++] = node.first;
        open[count++] = node.first + 1;
      }
      for (uint32_t i = 0; i < node.faceCount; ++i) visit(faces_[node.first + i]);
    }
  }

 private:
  struct Node {
    Vec3 min;
    uint32_t first;  // face of a leaf; else the first of two nodes that stand side by side
    Vec3 max;
    uint32_t faceCount;  // 0: no leaf
  };
  static constexpr uint32_t kDeepest = 64;  // each split leaves at most three quarters on one side

  void Split(uint32_t node, uint32_t begin, uint32_t end);

  std::vector<Node> nodes_;
  std::vector<Face> faces_;
  uint32_t version_;
};

}  // namespace engine
