/*
 * Finds the triangles of a mesh that a ray meets, through a binary tree of boxes. The constructor
 * copies the triangles out of the mesh, and Split() sorts them in place so that each leaf owns an
 * unbroken run of faces_. MeetsRay() goes down into the nearer box first and shrinks the distance
 * with each hit, which rules out boxes further on. Of() hands out one tree for each mesh and
 * version for as long as somebody holds it.
 */
#include "physics/MeshTree.h"

#include "physics/BoxEntry.h"

namespace engine {
namespace {

constexpr uint32_t kLeafFaces = 4;

Vec3 Middle(const MeshTree::Face& face) {
  return face.corner + (face.toSecond + face.toThird) / 3.0f;
}

// Only the drawn side counts.
bool FaceMeetsRay(const MeshTree::Face& face, const Ray& ray, float& distance) {
  // Solves for the hit without dividing until the end: u and v are the shares of both edges,
  // multiplied by `facing`. With corner (0,0,0), edges (1,0,0) and (0,1,0) and a ray from
  // (0.25,0.25,1) along (0,0,-1), facing is 1, u and v are 0.25 and the distance is 1. From
  // behind, facing is negative.
  const Vec3 across = glm::cross(ray.direction, face.toThird);
  const float facing = glm::dot(face.toSecond, across);
  if (facing <= 0) return false;
  const float slack = facing * 1e-5f;  // no gaps between neighbours
  const Vec3 start = ray.origin - face.corner;
  const float u = glm::dot(start, across);
  if (u < -slack || u > facing + slack) return false;
  const Vec3 up = glm::cross(start, face.toSecond);
  const float v = glm::dot(ray.direction, up);
  if (v < -slack || u + v > facing + slack) return false;
  const float at = glm::dot(face.toThird, up) / facing;
  if (at < 0 || at >= distance) return false;
  distance = at;
  return true;
}

}  // namespace

std::shared_ptr<const MeshTree> MeshTree::Of(const Mesh& mesh) {
  // A tree that is alive belongs to a mesh that is alive: its colliders hold both.
  static std::unordered_map<const Mesh*, std::weak_ptr<const MeshTree>> trees;
  std::shared_ptr<const MeshTree> tree = trees[&mesh].lock();
  if (tree && tree->Version() == mesh.Version()) return tree;
  // Also drops the empty entry that the lookup above makes for a new mesh.
  std::erase_if(trees, [](const auto& entry) { return entry.second.expired(); });
  tree = std::make_shared<const MeshTree>(mesh);
  trees[&mesh] = tree;
  return tree;
}

MeshTree::MeshTree(const Mesh& mesh) : version_(mesh.Version()) {
  faces_.reserve(mesh.TriangleCount());
  int number = 0;
  for (const auto& corners : mesh.submeshes) {
    // The number goes up for skipped triangles too, so a face keeps its number in the mesh: if the
    // first of three has a corner out of range, the others are still 1 and 2. One or two corners
    // left over at the end make no triangle.
    for (size_t i = 0; i + 2 < corners.size(); i += 3, ++number) {
      if (std::max({corners[i], corners[i + 1], corners[i + 2]}) >= mesh.positions.size()) continue;
      const Vec3 a = mesh.positions[corners[i]];
      faces_.push_back({a, mesh.positions[corners[i + 1]] - a, mesh.positions[corners[i + 2]] - a, number});
    }
  }
  if (faces_.empty()) return;
  nodes_.reserve(faces_.size());
  nodes_.emplace_back();
  Split(0, 0, uint32_t(faces_.size()));
}

void MeshTree::Split(uint32_t node, uint32_t begin, uint32_t end) {
  Bounds box, middles;
  for (uint32_t i = begin; i < end; ++i) {
    const Face& face = faces_[i];
    box.Add(face.corner);
    box.Add(face.corner + face.toSecond);
    box.Add(face.corner + face.toThird);
    middles.Add(Middle(face));
  }
  const uint32_t count = end - begin;
  if (count <= kLeafFaces) {
    nodes_[node] = {box.min, begin, box.max, count};
    return;
  }
  const Vec3 size = middles.Size();
  const int axis = size.x >= size.y && size.x >= size.z ? 0 : size.y >= size.z ? 1 : 2;
  const float center = middles.Center()[axis];
  const auto first = faces_.begin() + begin, last = faces_.begin() + end;
  auto split = std::partition(first, last, [&](const Face& face) { return Middle(face)[axis] < center; });
  // The middle of the box may leave nearly all faces on one side, or all when their middles
  // coincide. Of 10 faces, a split into 1 and 9 is below 10 / 4 = 2 and becomes 5 and 5 by order
  // along the axis. Neither side is ever empty, as at least 5 faces come here.
  if (std::min(split - first, last - split) < ptrdiff_t(count / 4)) {
    split = first + count / 2;
    std::nth_element(first, split, last,
                     [&](const Face& a, const Face& b) { return Middle(a)[axis] < Middle(b)[axis]; });
  }
  const uint32_t children = uint32_t(nodes_.size()), middle = uint32_t(split - faces_.begin());
  // This may move the nodes in memory, so they are passed on by number and no reference is kept
  // across it.
  nodes_.resize(nodes_.size() + 2);
  nodes_[node] = {box.min, children, box.max, 0};
  Split(children, begin, middle);
  Split(children + 1, middle, end);
}

const MeshTree::Face* MeshTree::MeetsRay(const Ray& ray, float& distance) const {
  if (nodes_.empty()) return nullptr;
  const BoxEntry entry(ray);
  struct Open {
    uint32_t node;
    float entry;
  } open[kDeepest];
  uint32_t count = 0;
  const Face* nearest = nullptr;
  open[count++] = {0, entry(nodes_[0].min, nodes_[0].max, distance)};
  while (count > 0) {
    Open next = open[--count];
    // The distance may have shrunk since this node was put aside.
    if (next.entry > distance) continue;
    while (nodes_[next.node].faceCount == 0) {  // down to the leaf that is entered first
      const uint32_t left = nodes_[next.node].first;
      Open near{left, entry(nodes_[left].min, nodes_[left].max, distance)};
      Open far{left + 1, entry(nodes_[left + 1].min, nodes_[left + 1].max, distance)};
      if (far.entry < near.entry) std::swap(near, far);
      if (far.entry <= distance) open[count++] = far;
      next = near;
      if (near.entry > distance) break;
    }
    const Node& node = nodes_[next.node];
    if (next.entry > distance) continue;
    for (uint32_t i = 0; i < node.faceCount; ++i)
      if (FaceMeetsRay(faces_[node.first + i], ray, distance)) nearest = &faces_[node.first + i];
  }
  return nearest;
}

}  // namespace engine
