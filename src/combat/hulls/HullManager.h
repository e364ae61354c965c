// All living hulls, and every search for a target among them. A search is one pass over at most 256 slots and
// allocates nothing; it gives none when nothing qualifies or `myHull` is missing.
#pragma once

#include <array>

#include "combat/hulls/Hull.h"

namespace game {

class HullManager {
 public:
  static constexpr int kMostHulls = 256;      // further ones can be hit, but no search finds them
  static constexpr float kSightCone = 0.86f;  // the cosine of what counts as ahead: about 30 degrees
  using Slots = std::array<engine::Ref<Hull>, kMostHulls>;

  static void Add(Hull& newP);
  static void Remove(const Hull& h);
  static Slots All() { return data; }  // a copy, so that hulls may be destroyed on the way; the last slots are empty
  static int Count() { return num; }
  static int CountEnemy();

  // A fighter or a system of the other side: near, and with few attackers. Capital ships are attacked by their systems.
  static Hull* GetEnemyHullForAI(const Hull* myHull, bool attackFighters, bool attackCapitalShips);

  // For these, a hull without a side is an enemy too.
  static Hull* GetNearestEnemyHull(const Hull* myHull);
  static Hull* GetNearestEnemyAirHull(const Hull* myHull);
  static Hull* GetNearestEnemyGroundHull(const Hull* myHull);
  // Never the one that it gave last, so that a salvo spreads.
  static Hull* GetNearestEnemyForMissile(const engine::SceneObject& t, eParty party);

  // The one nearest to the line of sight, within `kSightCone`.
  static Hull* GetEnemyNearScreenCenter(float range, engine::Vec3 camPos, engine::Vec3 camForward);
  static Hull* GetEnemyHullInFront(const Hull* myHull, float range);

  // Any one, by chance.
  static Hull* GetEnemyHull(const Hull* myHull);
  static Hull* GetEnemyGroundHull(const Hull* myHull);

  // A blast that spares `hull`: nearly the whole damage over most of the range, falling sharply at its edge.
  static void HitAllInRange(engine::Vec3 pos, float damage, float range, const Hull* hull);

 private:
  template <class Visit>
  static void ForEach(int start, Visit visit);
  template <class Qualifies>
  static Hull* Nearest(engine::Vec3 to, Qualifies qualifies);
  template <class Qualifies>
  static Hull* MostAhead(const engine::Ray& sight, float range, Qualifies qualifies);
  template <class Qualifies>
  static Hull* Any(Qualifies qualifies);

  static inline Slots data;  // packed into the first `num`
  static inline int num = 0;
  static inline engine::Ref<Hull> lastForMissile;
};

}  // namespace game
