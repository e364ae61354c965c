// Cuts a grid of triangles finer wherever it misses the relief, without cracks.
//
// The first two corners of a triangle are its longest edge, the third is its apex. A split halves that edge, together
// with the neighbour across it. Where the edge is a short one of the neighbour, the neighbour is split first, and so
// on. Edges are finest near the middle of the map, on rough ground and at shores.
#pragma once

#include <unordered_map>

namespace game {

class TerrainRefinement {
 public:
  using HeightFunction = std::function<float(float x, float z)>;

  static constexpr int kMapSize = 16000;
  static constexpr size_t kMostCorners = 60000;  // of all triangles together; the last split may pass it

  // Starts with `grid` by `grid` vertices. An edge of middling length is split when it misses the height in its middle
  // by more than `errorPercent` of its length.
  TerrainRefinement(HeightFunction height, int grid, float errorPercent);

  void Refine();
  void Flip();  // two triangles with one long edge take the diagonal that is more level

  std::vector<engine::Vec3> vr;  // below 0 under water
  std::vector<uint32_t> tr;      // three to a triangle; a triangle is named by the place of its first

 private:
  static constexpr size_t kNone = SIZE_MAX;

  float SetupVertex(engine::Vec3& vertex) const;  // puts it on the relief; returns how far off it was
  engine::Vec3 FindNewVertex(size_t t) const { return (vr[tr[t]] + vr[tr[t + 1]]) / 2.0f; }
  static float CalculateData(engine::Vec3 v);  // the shortest edge that is split there
  bool CanBreakEdge(size_t t, float error, float minDistance) const;
  void BreakTriangles(size_t t, engine::Vec3 candidate, int iterations);
  void BreakTriangle(size_t t, uint32_t vi);
  size_t FindConnectedTriangle(size_t t) const;     // the neighbour with the same long edge
  size_t FindAnyConnectedTriangle(size_t t) const;  // the neighbour of which that is a short edge
  size_t FindAcross(size_t t) const;                // the place in `tr` where the edge begins the other way round
  void FlipIfNeeded(size_t t, size_t t2);
  void SetTriangle(size_t t, std::array<uint32_t, 3> corners);

  HeightFunction height;
  float errorPercent;
  std::unordered_map<uint64_t, uint32_t> edges;  // from two vertices to the place in `tr` where that edge last began
};

}  // namespace game
