/*
 * Refines a coarse square grid where the land needs detail, by splitting triangles across their
 * first edge. That edge is the longest in plan, and every split keeps it so; the search for
 * neighbours depends on this. Three consecutive entries of tr are a triangle, and edges maps a
 * directed edge to the entry where it starts. Refine repeats passes until none splits a triangle
 * or the limit is exceeded, and Flip may then turn diagonals.
 */
#include "scenery/ground/TerrainRefinement.h"

#include <utility>

#include "base/Log.h"

namespace game {
namespace {

using engine::Vec3;

constexpr int kLongestCascade = 20;
constexpr float kLowGround = 15;

uint64_t EdgeKey(uint32_t from, uint32_t to) {
  return uint64_t(from) << 32 | to;
}

}  // namespace

TerrainRefinement::TerrainRefinement(HeightFunction height, int grid, float errorPercent)
    : height(std::move(height)), errorPercent(errorPercent) {
  const auto g = uint32_t(std::max(grid, 2));
  // Cut to a whole number: 10 vertices on a side of 16000 stand 1777 apart, so the last row is at
  // 7993. At least 2 are needed, or this would divide by zero.
  const uint32_t spacing = kMapSize / (g - 1);
  tr.reserve(kMostCorners + 6 * kLongestCascade);
  edges.reserve(2 * kMostCorners);
  for (uint32_t j = 0; j < g * g; ++j)
    SetupVertex(vr.emplace_back(float(j % g * spacing) - kMapSize / 2, 0, float(j / g * spacing) - kMapSize / 2));
  for (uint32_t j = 0; j < g * (g - 1); ++j) {
    if ((j + 1) % g == 0) continue;
    // Both halves of a square begin with its diagonal, in opposite directions, which makes them
    // partners.
    SetTriangle(tr.size(), {j, j + g + 1, j + 1});
    SetTriangle(tr.size(), {j + g + 1, j, j + g});
  }
}

void TerrainRefinement::Refine() {
  for (bool anySplit = true; std::exchange(anySplit, false);) {
    const size_t passEnd = tr.size();  // new triangles wait for the next pass
    for (size_t t = 0; t < passEnd; t += 3) {
      Vec3 candidate = FindNewVertex(t);
      const float error = SetupVertex(candidate);
      if (!CanBreakEdge(t, error, CalculateData(candidate))) continue;
      BreakTriangles(t, candidate, 1);
      anySplit = true;
      if (tr.size() > kMostCorners) return;
    }
  }
}

// Puts the vertex on the land and returns how far it had to move, which serves as the error of the
// triangle as it is.
float TerrainRefinement::SetupVertex(Vec3& vertex) const {
  const float before = std::exchange(vertex.y, height(vertex.x, vertex.z));
  return std::abs(vertex.y - before);
}

float TerrainRefinement::CalculateData(Vec3 v) {
  // Edges may be finest up to 3000 from the origin, coarser up to 3500 and coarsest beyond.
  const float beyond = glm::length(v) - 2500;
  return beyond < 500 ? 100 : beyond < 1000 ? 200 : 400;
}

bool TerrainRefinement::CanBreakEdge(size_t t, float error, float minDistance) const {
  const bool isLow = std::min({vr[tr[t]].y, vr[tr[t + 1]].y, vr[tr[t + 2]].y}) < kLowGround;
  const float length = glm::distance(vr[tr[t]], vr[tr[t + 1]]), shortest = isLow ? minDistance : 2 * minDistance;
  if (length < shortest) return false;
  // For low ground near the middle, shortest is 100: edges over 400 are split in any case, and one
  // of 200 at 3 percent once the error exceeds 1.2. High ground there starts at 200 and needs an
  // error above 6 for that edge.
  return length > 4 * shortest || (isLow ? 5 * error : error) * 100 / length > errorPercent;
}

void TerrainRefinement::BreakTriangles(size_t t, Vec3 candidate, int iterations) {
  const auto vi = uint32_t(vr.size());
  vr.push_back(candidate);
  if (iterations > kLongestCascade) {
    engine::Log::Info(fmt::format("Iterations>20 at {} / {}", t, tr.size()));
    return BreakTriangle(t, vi);
  }
  // A neighbour for which the shared edge is not the first must be split before t. Its halves
  // begin with its two other edges, so one of them becomes t's partner. That split may force
  // another in turn, hence the recursion and its limit.
  if (const size_t larger = FindAnyConnectedTriangle(t); larger != kNone) {
    Vec3 forced = FindNewVertex(larger);
    SetupVertex(forced);
    BreakTriangles(larger, forced, iterations + 1);
  }
  // The partner gets the same new vertex, which keeps the surface closed. It is looked up while t
  // still has its old first edge.
  if (const size_t partner = FindConnectedTriangle(t); partner != kNone) BreakTriangle(partner, vi);
  BreakTriangle(t, vi);
}

void TerrainRefinement::BreakTriangle(size_t t, uint32_t vi) {
  const uint32_t a = tr[t], b = tr[t + 1], c = tr[t + 2];
  SetTriangle(tr.size(), {c, a, vi});
  SetTriangle(t, {b, c, vi});
}

void TerrainRefinement::SetTriangle(size_t t, std::array<uint32_t, 3> corners) {
  if (t == tr.size()) tr.resize(t + 3);
  for (size_t i = 0; i < 3; ++i) {
    tr[t + i] = corners[i];
    // Entries of edges that have vanished are left in the map, so FindAcross compares each find
    // with tr.
    edges[EdgeKey(corners[i], corners[(i + 1) % 3])] = uint32_t(t + i);
  }
}

size_t TerrainRefinement::FindAcross(size_t t) const {
  // Neighbours run along a shared edge in opposite directions, so the key is reversed.
  const auto found = edges.find(EdgeKey(tr[t + 1], tr[t]));
  if (found == edges.end()) return kNone;
  const size_t start = found->second, end = start / 3 * 3 + (start + 1) % 3;
  return tr[start] == tr[t + 1] && tr[end] == tr[t] ? start : kNone;  // it may have been split since
}

size_t TerrainRefinement::FindConnectedTriangle(size_t t) const {
  const size_t start = FindAcross(t);
  return start != kNone && start % 3 == 0 ? start : kNone;
}

size_t TerrainRefinement::FindAnyConnectedTriangle(size_t t) const {
  const size_t start = FindAcross(t);
  return start != kNone && start % 3 != 0 ? start / 3 * 3 : kNone;
}

void TerrainRefinement::Flip() {
  for (size_t t = 0; t < tr.size(); t += 3)
    if (const size_t partner = FindConnectedTriangle(t); partner != kNone) FlipIfNeeded(t, partner);
}

void TerrainRefinement::FlipIfNeeded(size_t t, size_t t2) {
  const uint32_t a = tr[t], b = tr[t + 1], c = tr[t + 2], d = tr[t2 + 2];
  const auto rise = [&](uint32_t from, uint32_t to) {
    return std::abs(std::max(vr[from].y, 0.0f) - std::max(vr[to].y, 0.0f));
  };
  // The diagonal with the smaller rise stays or is chosen: with a at 0, b at 40, and c and d at
  // 20, it turns to run level from c to d. Depths below the sea count as 0, as in the finished
  // mesh. Flip meets the pair again from its other triangle and then keeps the turned diagonal,
  // since it rises less.
  if (rise(a, b) < rise(c, d)) return;
  SetTriangle(t, {c, d, b});
  SetTriangle(t2, {d, c, a});
}

}  // namespace game
