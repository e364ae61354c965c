/*
 * Casts rays from the corners of each triangle over the side it faces and stores how open the
 * surroundings are. BakeLight first builds a TriangleTree over the whole shape, then asks it for
 * the nearest hit along each ray. The tree refers to the shape instead of copying it, so corners
 * must not move while it is in use; BakeLight writes only the light values.
 */
#include "scenery/models/ModelBaker.h"

#include <numeric>

namespace game {
namespace {

using engine::Bounds;
using engine::Vec3;

constexpr int kRays = 40;
constexpr float kTowardMiddle = 0.12f;  // rays start a little inside the triangle, off the edge it shares

// A tree of boxes that finds the nearest triangle along a ray.
class TriangleTree {
 public:
  explicit TriangleTree(const ModelShape& shape) : shape_(shape), order_(shape.size()) {
    std::iota(order_.begin(), order_.end(), 0u);
    // These are sums of the corners, three times the true middles. They are only compared with
    // each other, so the factor does no harm.
    for (const ModelTriangle& triangle : shape) middles_.push_back((triangle.at[0] + triangle.at[1] + triangle.at[2]));
    if (!shape.empty()) Split(0, uint32_t(shape.size()));
  }

  // Distance to the nearest triangle, or `reach` when none is nearer.
  float Nearest(Vec3 origin, Vec3 direction, float reach) const {
    const Vec3 inverse = 1.0f / direction;
    // Each step down leaves at most one more node waiting, and Split halves the triangles at each
    // level, so 64 places are enough for any 32-bit count.
    uint32_t waiting[64];
    int count = 0;
    if (!nodes_.empty()) waiting[count++] = 0;
    while (count > 0) {
      const Node& node = nodes_[waiting[--count]];
      // Hits shorten reach, so boxes that begin behind the nearest hit so far are skipped.
      if (!Enters(node.bounds, origin, inverse, reach)) continue;
      if (node.count == 0) {
        waiting[count++] = uint32_t(&node - nodes_.data()) + 1;
        waiting[count++] = node.first;
        continue;
      }
      for (uint32_t i = node.first; i < node.first + node.count; ++i) Hit(shape_[order_[i]], origin, direction, reach);
    }
    return reach;
  }

 private:
  struct Node {
    Bounds bounds;
    uint32_t first;  // first triangle of a leaf, else the second child; the first one follows its parent
    uint32_t count;  // 0: not a leaf
  };

  void Split(uint32_t begin, uint32_t end) {
    const size_t self = nodes_.size();
    nodes_.push_back({{}, begin, end - begin});
    Bounds spread;
    for (uint32_t i = begin; i < end; ++i) {
      for (const Vec3 corner : shape_[order_[i]].at) nodes_[self].bounds.Add(corner);
      spread.Add(middles_[order_[i]]);
    }
    // Up to four triangles stay together as a leaf, which keeps the first and count set above.
    if (end - begin <= 4) return;
    const Vec3 size = spread.Size();
    const int axis = size.x >= size.y && size.x >= size.z ? 0 : size.y >= size.z ? 1 : 2;
    const uint32_t middle = (begin + end) / 2;
    // Only the halves matter, not the order within them: 10 triangles split into 5 and 5, whatever
    // their places.
    std::nth_element(order_.begin() + begin, order_.begin() + middle, order_.begin() + end,
                     [&](uint32_t a, uint32_t b) { return middles_[a][axis] < middles_[b][axis]; });
    Split(begin, middle);
    // The first half has added all its nodes by now, so the next free index is the second child.
    // Nodes are reached by index because push_back may move them.
    nodes_[self].first = uint32_t(nodes_.size());
    nodes_[self].count = 0;
    Split(middle, end);
  }

  static bool Enters(const Bounds& box, Vec3 origin, Vec3 inverse, float reach) {
    const Vec3 a = (box.min - origin) * inverse, b = (box.max - origin) * inverse;
    const Vec3 enter = glm::min(a, b), leave = glm::max(a, b);
    // The 0 rules out boxes behind the origin and lets a ray that starts inside a box enter at
    // once.
    return std::max({enter.x, enter.y, enter.z, 0.0f}) <= std::min({leave.x, leave.y, leave.z, reach});
  }

  // The Möller–Trumbore test; it takes hits on either side of the triangle.
  static void Hit(const ModelTriangle& triangle, Vec3 origin, Vec3 direction, float& reach) {
    const Vec3 ab = triangle.at[1] - triangle.at[0], ac = triangle.at[2] - triangle.at[0];
    const Vec3 across = glm::cross(direction, ac);
    const float scale = glm::dot(ab, across);
    // The ray runs along the plane of the triangle, or the triangle has no area.
    if (std::abs(scale) < 1e-12f) return;
    const Vec3 from = origin - triangle.at[0], turned = glm::cross(from, ab);
    const float u = glm::dot(from, across) / scale, v = glm::dot(direction, turned) / scale;
    const float distance = glm::dot(ac, turned) / scale;
    if (u >= 0 && v >= 0 && u + v <= 1 && distance > 0 && distance < reach) reach = distance;
  }

  const ModelShape& shape_;
  std::vector<uint32_t> order_;
  std::vector<Vec3> middles_;
  std::vector<Node> nodes_;
};

// A golden-angle spiral over the sphere: heights go in even steps from 0.975 down to -0.975, which
// gives each direction about the same share of the surface.
std::array<Vec3, kRays> EvenDirections() {
  std::array<Vec3, kRays> directions;
  const float golden = engine::kPi * (3 - std::sqrt(5.0f));
  for (int i = 0; i < kRays; ++i) {
    const float y = 1 - 2 * (float(i) + 0.5f) / kRays, radius = std::sqrt(1 - y * y);
    directions[i] = {radius * std::cos(golden * float(i)), y, radius * std::sin(golden * float(i))};
  }
  return directions;
}

}  // namespace

void BakeLight(ModelShape& shape, float reach) {
  const TriangleTree tree(shape);
  static const std::array<Vec3, kRays> directions = EvenDirections();
  for (ModelTriangle& triangle : shape) {
    if (triangle.paint == PaintSlot('e')) continue;
    const Vec3 facing = engine::Normalized(triangle.Facing());
    const Vec3 middle = (triangle.at[0] + triangle.at[1] + triangle.at[2]) / 3.0f;
    for (int i = 0; i < 3; ++i) {
      // Lifted off the surface by a ten-thousandth of reach, so that rays do not hit the triangle
      // they start from.
      const Vec3 start = glm::mix(triangle.at[i], middle, kTowardMiddle) + facing * (reach * 1e-4f);
      float light = 0, most = 0;
      for (const Vec3 direction : directions) {
        const float cosine = glm::dot(direction, facing);
        if (cosine <= 0) continue;
        most += cosine;
        // A free ray counts in full and one that hits at a quarter of reach counts 0.25, each
        // weighted by how directly it faces the triangle.
        light += cosine * tree.Nearest(start, direction, reach) / reach;
      }
      // Divided by what free rays would give, so a fully open corner gets 1.
      triangle.light[i] = light / most;
    }
  }
}

}  // namespace game
