#include "physics/MeshTree.h"

#include <BulletCollision/CollisionShapes/btBvhTriangleMeshShape.h>
#include <BulletCollision/CollisionShapes/btTriangleIndexVertexArray.h>

namespace engine {
namespace {

btVector3 ToBullet(Vec3 v) {
  return {v.x, v.y, v.z};
}
Vec3 FromBullet(const btVector3& v) {
  return {v.x(), v.y(), v.z()};
}

struct NearestTriangle : btTriangleCallback {
  Ray ray;
  float distance = 0;
  int triangle = -1;

  void processTriangle(btVector3* corners, int, int number) override {
    const Vec3 a = FromBullet(corners[0]);
    const Vec3 ab = FromBullet(corners[1]) - a, ac = FromBullet(corners[2]) - a;
    const Vec3 across = glm::cross(ray.direction, ac);
    const float facing = glm::dot(ab, across);
    if (facing <= 0) return;             // seen from behind, or along the side
    const float slack = facing * 1e-5f;  // no gaps between neighbours
    const Vec3 start = ray.origin - a;
    const float u = glm::dot(start, across);
    if (u < -slack || u > facing + slack) return;
    const Vec3 up = glm::cross(start, ab);
    const float v = glm::dot(ray.direction, up);
    if (v < -slack || u + v > facing + slack) return;
    const float at = glm::dot(ac, up) / facing;
    if (at < 0 || at >= distance) return;
    distance = at;
    triangle = number;
  }
};

struct TriangleNumbers : btTriangleCallback {
  std::vector<int>* found;
  void processTriangle(btVector3*, int, int number) override { found->push_back(number); }
};

}  // namespace

struct MeshTree::Search {
  btTriangleIndexVertexArray triangles;
  btBvhTriangleMeshShape shape;

  Search(int triangleCount, uint32_t* corners, int pointCount, Vec3* points)
      : triangles(triangleCount, reinterpret_cast<int*>(corners), 3 * sizeof(uint32_t), pointCount, &points->x,
                  sizeof(Vec3)),
        shape(&triangles, true) {}
};

std::shared_ptr<const MeshTree> MeshTree::Of(const Mesh& mesh) {
  // A tree that is alive belongs to a mesh that is alive: its colliders hold both.
  static std::unordered_map<const Mesh*, std::weak_ptr<const MeshTree>> trees;
  auto& known = trees[&mesh];
  std::shared_ptr<const MeshTree> tree = known.lock();
  if (tree && tree->Version() == mesh.Version()) return tree;
  known = tree = std::make_shared<const MeshTree>(mesh);
  std::erase_if(trees, [](const auto& entry) { return entry.second.expired(); });
  return tree;
}

MeshTree::MeshTree(const Mesh& mesh) : points_(mesh.positions), version_(mesh.Version()) {
  corners_.reserve(mesh.TriangleCount() * 3);
  for (const auto& submesh : mesh.submeshes) {
    for (size_t i = 0; i + 2 < submesh.size(); i += 3) {
      const bool isSound = std::max({submesh[i], submesh[i + 1], submesh[i + 2]}) < points_.size();
      for (size_t k = 0; k < 3; ++k) corners_.push_back(isSound ? submesh[i + k] : 0);  // keeps the count right
    }
  }
  if (corners_.empty() || points_.empty()) return;
  search_ = std::make_unique<Search>(int(corners_.size() / 3), corners_.data(), int(points_.size()), points_.data());
}

MeshTree::~MeshTree() = default;

bool MeshTree::MeetsRay(const Ray& ray, float& distance, int& triangle) const {
  if (!search_) return false;
  NearestTriangle nearest;
  nearest.ray = ray;
  nearest.distance = distance;
  search_->shape.performRaycast(&nearest, ToBullet(ray.origin), ToBullet(ray.At(distance)));
  if (nearest.triangle < 0) return false;
  distance = nearest.distance;
  triangle = nearest.triangle;
  return true;
}

void MeshTree::CollectIn(const Bounds& box, std::vector<int>& triangles) const {
  if (!search_) return;
  TriangleNumbers numbers;
  numbers.found = &triangles;
  search_->shape.processAllTriangles(&numbers, ToBullet(box.min), ToBullet(box.max));
}

}  // namespace engine
