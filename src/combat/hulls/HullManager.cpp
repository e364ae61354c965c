/*
 * Keeps a packed, unordered list of hulls and picks targets from it. Most public searches state a
 * side and a kind as a condition and leave the choice to Nearest, MostAhead or Any, while
 * GetEnemyHullForAI scores hulls itself; all of these walk the list through ForEach. ForEach reads
 * the live list, so its visitors must not add or remove hulls, whereas HitAllInRange, whose hits
 * can destroy hulls, walks a copy.
 */
#include "combat/hulls/HullManager.h"

#include "base/Log.h"
#include "base/Numbers.h"
#include "base/Random.h"

namespace game {
namespace {

using engine::Vec3;

// The square of 10,000 units: Nearest finds nothing at or beyond that distance.
constexpr int kFarthestSquared = 100'000'000;
constexpr float kDistancePerPoint = 600;  // of a pilot's score; an attacker counts two points

float SquaredDistance(const Hull& hull, Vec3 to) {
  const Vec3 way = hull.Place().Position() - to;
  return glm::dot(way, way);
}

bool IsOfOtherSide(const Hull& hull, const Hull& mine) {
  return hull.party != eParty::none && hull.party != mine.party;
}

}  // namespace

// Visits each filled slot once, wrapping round at the end: with num 5 and start 3 the order is 3,
// 4, 0, 1, 2. When num is 0 the body, and so the modulo by num, is not reached.
template <class Visit>
void HullManager::ForEach(int start, Visit visit) {
  for (int i = 0; i < num; ++i)
    if (Hull* hull = data[size_t((start + i) % num)].Get()) visit(*hull);
}

template <class Qualifies>
Hull* HullManager::Nearest(Vec3 to, Qualifies qualifies) {
  Hull* choice = nullptr;
  int best = kFarthestSquared;
  ForEach(0, [&](Hull& hull) {
    if (!qualifies(hull)) return;
    const float squared = SquaredDistance(hull, to);
    if (!(squared < float(best))) return;
    choice = &hull;
    best = int(squared);
  });
  return choice;
}

// Compares directions only, so a far hull 10 degrees off the line beats a near one at 20. The
// direction of `sight` must have unit length, or the cosines don't match kSightCone.
template <class Qualifies>
Hull* HullManager::MostAhead(const engine::Ray& sight, float range, Qualifies qualifies) {
  Hull* choice = nullptr;
  float best = kSightCone;
  ForEach(0, [&](Hull& hull) {
    const Vec3 way = hull.Place().Position() - sight.origin;
    if (!qualifies(hull, way) || glm::length(way) > range) return;
    const float ahead = glm::dot(engine::Normalized(way), sight.direction);
    if (ahead <= best) return;
    choice = &hull;
    best = ahead;
  });
  return choice;
}

template <class Qualifies>
Hull* HullManager::Any(Qualifies qualifies) {
  Hull* choice = nullptr;
  ForEach(engine::Random::Int(0, num), [&](Hull& hull) {
    if (!choice && qualifies(hull)) choice = &hull;
  });
  return choice;
}

void HullManager::Add(Hull& newP) {
  if (num >= kMostHulls) return engine::Log::Error("Too many hulls?");
  data[size_t(num++)] = newP;
}

// Moves the last hull into the gap, so the order changes: A B C D without B becomes A D C. A hull
// that is not listed, because it was removed before or never fitted in, is ignored.
void HullManager::Remove(const Hull& h) {
  const auto end = data.begin() + num;
  const auto slot = std::find(data.begin(), end, &h);
  if (slot == end) return;
  *slot = data[size_t(--num)];
  data[size_t(num)] = nullptr;
}

int HullManager::CountEnemy() {
  int count = 0;
  ForEach(0, [&count](const Hull& hull) { count += hull.party == eParty::enemy && hull.IsAlive(); });
  return count;
}

// The lowest score wins: a hull 1800 units away with no attackers has 3, one at 600 with two
// attackers has 1 + 4 = 5, so the farther is chosen. On equal scores the first one met stays,
// which is why the walk starts at a random slot. There is no limit of distance.
Hull* HullManager::GetEnemyHullForAI(const Hull* myHull, bool attackFighters, bool attackCapitalShips) {
  if (!myHull) return nullptr;
  const Vec3 from = myHull->Place().Position();
  Hull* choice = nullptr;
  int best = 0;
  ForEach(engine::Random::Int(0, num), [&](Hull& hull) {
    const bool wanted = (attackFighters && hull.IsSmallShip()) || (attackCapitalShips && hull.IsShipSystem());
    if (!wanted || !IsOfOtherSide(hull, *myHull)) return;
    const float distance = glm::distance(hull.Place().Position(), from);
    const int score = engine::ToInt(distance / kDistancePerPoint) + 2 * hull.GetAttackersCnt();
    if (choice && score >= best) return;
    choice = &hull;
    best = score;
  });
  return choice;
}

Hull* HullManager::GetNearestEnemyHull(const Hull* myHull) {
  if (!myHull) return nullptr;
  return Nearest(myHull->Place().Position(), [myHull](const Hull& hull) { return hull.party != myHull->party; });
}

Hull* HullManager::GetNearestEnemyAirHull(const Hull* myHull) {
  if (!myHull) return nullptr;
  return Nearest(myHull->Place().Position(),
                 [myHull](const Hull& hull) { return hull.party != myHull->party && !hull.IsOnGround(); });
}

Hull* HullManager::GetNearestEnemyGroundHull(const Hull* myHull) {
  if (!myHull) return nullptr;
  return Nearest(myHull->Place().Position(),
                 [myHull](const Hull& hull) { return hull.party != myHull->party && hull.IsOnGround(); });
}

// The last choice is shared by all callers. With a single candidate in reach, every second call in
// a row gives none, and that empty result makes the hull eligible again.
Hull* HullManager::GetNearestEnemyForMissile(const engine::SceneObject& t, eParty party) {
  lastForMissile = Nearest(t.Place().Position(),
                           [party](const Hull& hull) { return hull.party != party && lastForMissile != &hull; });
  return lastForMissile.Get();
}

Hull* HullManager::GetEnemyNearScreenCenter(float range, Vec3 camPos, Vec3 camForward) {
  return MostAhead({camPos, camForward}, range, [](const Hull& hull, Vec3 way) {
    if (hull.party != eParty::enemy || hull.IsCapitalShip()) return false;
    // The product is positive when the camera is on the underside of the system, as its up vector
    // gives it.
    return !hull.IsShipSystem() || glm::dot(way, hull.Place().Up()) <= 0;  // else its own ship hides it
  });
}

Hull* HullManager::GetEnemyHullInFront(const Hull* myHull, float range) {
  if (!myHull) return nullptr;
  const eParty opposing = myHull->party == eParty::friend_ ? eParty::enemy : eParty::friend_;
  return MostAhead({myHull->Place().Position(), myHull->Place().Forward()}, range,
                   [opposing](const Hull& hull, Vec3) { return hull.party == opposing; });
}

Hull* HullManager::GetEnemyHull(const Hull* myHull) {
  return myHull ? Any([myHull](const Hull& hull) { return hull.party != myHull->party; }) : nullptr;
}

Hull* HullManager::GetEnemyGroundHull(const Hull* myHull) {
  return myHull ? Any([myHull](const Hull& hull) { return IsOfOtherSide(hull, *myHull) && hull.IsOnGround(); })
                : nullptr;
}

// The damage left is 1 - (distance / range)^6: about 98 percent at half the range, 47 percent at
// nine tenths. It goes through Hit, so armour counts, and each hull reached loses at least 1
// unless it is immune or spared. At a range of 0 the share is infinite or NaN, and nobody is hit.
void HullManager::HitAllInRange(Vec3 pos, float damage, float range, const Hull* hull) {
  for (const engine::Ref<Hull>& other : All()) {
    if (!other || other == hull) continue;
    const float share = SquaredDistance(*other, pos) / (range * range);
    if (share < 1) other->Hit((1 - share * share * share) * damage);
  }
}

}  // namespace game
