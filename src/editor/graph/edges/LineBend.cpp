#include "editor/graph/edges/LineBend.h"

#include <array>
#include <cfloat>

#include "editor/graph/canvas/NodeLook.h"
#include "editor/graph/edges/CombinedFreqLineMaker.h"

namespace game {
namespace {

struct Box {
  Vec2 middle, half;  // from the node's middle
};
constexpr float kDistance = 0.14f;
constexpr Box kBody{{0, 0}, NodeLook::kBody / 2.0f + kDistance};
constexpr Box kTitles{{0, -0.78f}, {0.9f, 0.3f}};
constexpr std::array kBends = {0.8f, -0.8f, 1.2f, -1.2f, 1.8f, -1.8f, 2.6f, -2.6f};

// Those that the line might meet, of nodes from left to right.
std::span<const Vec2> NodesAround(Vec2 from, Vec2 to, std::span<const Vec2> nodes) {
  constexpr float kReach = -kBends.back() + 1;
  const auto first = std::ranges::lower_bound(nodes, std::min(from.x, to.x) - kReach, {}, &Vec2::x);
  const auto last = std::ranges::upper_bound(nodes, std::max(from.x, to.x) + kReach, {}, &Vec2::x);
  return {first, last};
}

// The straight way between two nodes, measured along it and across it.
struct Way {
  Vec2 from, side, along;
  float length;

  // The place of a bent line is told by the part of the way that lies before the box.
  bool Meets(Vec2 node, const Box& box, float bend) const {
    const Vec2 place = node + box.middle - from;
    const float part = glm::dot(place, along) / length;
    if (part <= 0 || part >= 1) return false;
    const float reach = glm::dot(glm::abs(side), box.half);
    return std::abs(glm::dot(place, side) - bend * LineBend::At(part)) < reach;
  }
};

}  // namespace

float LineBend::Find(Vec2 from, Vec2 to, std::span<const Vec2> nodes) {
  const float length = glm::distance(from, to);
  if (length < 1) return 0;
  const Way way{from, CombinedFreqLineMaker::SideOf(from, to), (to - from) / length, length};
  nodes = NodesAround(from, to, nodes);
  const auto count = [&](const Box& box, float bend) {
    return std::ranges::count_if(nodes,
                                 [&](Vec2 node) { return node != from && node != to && way.Meets(node, box, bend); });
  };
  if (count(kBody, 0) == 0) return 0;

  constexpr int kBodyWeight = 4;  // a line behind words is the lesser evil
  float best = 0;
  int64_t least = INT64_MAX;
  for (const float bend : kBends) {
    const int64_t met = kBodyWeight * count(kBody, bend) + count(kTitles, bend);
    if (met >= least) continue;
    least = met;
    best = bend;
  }
  return best;
}

}  // namespace game
