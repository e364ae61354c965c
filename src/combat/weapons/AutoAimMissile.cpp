/*
 * Asks HullManager for the nearest enemy of the missile's party and hands it over, but leaves
 * alone a target that the missile already has.
 */
#include "combat/weapons/AutoAimMissile.h"

#include "combat/hulls/HullManager.h"
#include "scene/Time.h"

namespace game {

BEHAVIOUR_TABLE(AutoAimMissile) {}

void AutoAimMissile::OnEnable() {
  // The first search, too, waits a second after enabling.
  time = engine::Time::Now() + 1;
}

void AutoAimMissile::OnFrame() {
  if (engine::Time::Now() < time) return;
  time = engine::Time::Now() + 1;
  if (missile && !missile->HasTarget()) missile->SetTarget(FindNearestTarget());
}

engine::SceneObject* AutoAimMissile::FindNearestTarget() const {
  const Hull* nearest = missile ? HullManager::GetNearestEnemyForMissile(Object(), missile->GetParty()) : nullptr;
  return nearest ? &nearest->Object() : nullptr;
}

}  // namespace game
