/*
 * Picks a target among the children of `enemies` by one of two rules, v1 going before v2 if both
 * are on. Both measure from this object's own place; only the second also heeds where it faces.
 */
#include "core/testers/spare/TestAIMs.h"

#include "base/Numbers.h"

namespace game {

BEHAVIOUR_TABLE(TestAIMs) {
  table.Fields<&TestAIMs::enemies, &TestAIMs::v1, &TestAIMs::v2>();
}

SceneObject* TestAIMs::Pick() const {
  if (!enemies) return nullptr;
  return v1 ? Nearest() : v2 ? BestAhead() : nullptr;
}

SceneObject* TestAIMs::Nearest() const {
  SceneObject* nearest = nullptr;
  // Squared distances are compared, so this start value limits the search to 10,000 units.
  int least = 100'000'000;
  for (SceneObject* const enemy : enemies->Children()) {
    const Vec3 way = enemy->Place().Position() - Place().Position();
    if (glm::dot(way, way) >= float(least)) continue;
    least = engine::ToInt(glm::dot(way, way));
    nearest = enemy;
  }
  return nearest;
}

SceneObject* TestAIMs::BestAhead() const {
  constexpr float kRange = 1000, kLeastCosine = 0.5f;
  const auto wayTo = [this](const SceneObject* enemy) { return enemy->Place().Position() - Place().Position(); };
  float closest = kRange, farthest = 0;
  for (const SceneObject* const enemy : enemies->Children()) {
    const float distance = glm::length(wayTo(enemy));
    if (distance > kRange) continue;
    closest = std::min(closest, distance);
    farthest = std::max(farthest, distance);
  }
  SceneObject* best = nullptr;
  float bestScore = 0.5f;
  for (int i = enemies->ChildCount() - 1; i >= 0; --i) {
    const Vec3 way = wayTo(enemies->Child(i));
    const float distance = glm::length(way),
                cosine = glm::dot(Place().Turn() * engine::kForward, engine::Normalized(way));
    if (distance > kRange || cosine < kLeastCosine) continue;
    // With a single distance there is no span to divide by, and it counts as nearest.
    const float nearness = farthest == closest ? 1 : 1 - (distance - closest) / (farthest - closest);
    // Two shares of 0 to 1 each: with distances from 200 to 600, an enemy at 400 and cosine 0.8
    // gets 0.6 + 0.29 = 0.89.
    const float score = (cosine - kLeastCosine) / (1 - kLeastCosine) + 1 - std::cos(nearness * 90 * engine::kDegrees);
    if (score <= bestScore) continue;
    bestScore = score;
    best = enemies->Child(i);
  }
  return best;
}

}  // namespace game
