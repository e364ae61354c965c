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

// Those that a line might meet which swerves so far, of nodes from left to right. The list lasts until the next call.
const std::vector<Vec2>& NodesAround(const Way& way, std::span<const Vec2> nodes, float swerve) {
  static std::vector<Vec2> around;
  around.clear();
  const float reach = swerve + 1;
  const Vec2 to = way.from + way.along * way.length;
  for (auto node = std::ranges::lower_bound(nodes, std::min(way.from.x, to.x) - reach, {}, &Vec2::x);
       node != nodes.end() && node->x < std::max(way.from.x, to.x) + reach; ++node)
    if (std::abs(glm::dot(*node - way.from, way.side)) < reach && *node != way.from && *node != to)
      around.push_back(*node);
  return around;
}

}  // namespace

float LineBend::Find(Vec2 from, Vec2 to, std::span<const Vec2> nodes) {
  const float length = glm::distance(from, to);
  if (length < 1) return 0;
  const Way way{from, CombinedFreqLineMaker::SideOf(from, to), (to - from) / length, length};
  const auto meets = [&way](const Box& box, float bend) {
    return [&way, &box, bend](Vec2 node) { return way.Meets(node, box, bend); };
  };
  if (std::ranges::none_of(NodesAround(way, nodes, 0), meets(kBody, 0))) return 0;

  const std::vector<Vec2>& around = NodesAround(way, nodes, -kBends.back());
  constexpr int kBodyWeight = 4;  // a line behind words is the lesser evil
  float best = 0;
  int64_t least = INT64_MAX;
  for (const float bend : kBends) {
    const int64_t met = kBodyWeight * std::ranges::count_if(around, meets(kBody, bend)) +
                        std::ranges::count_if(around, meets(kTitles, bend));
    if (met >= least) continue;
    least = met;
    best = bend;
  }
  return best;
}

}  // namespace game
