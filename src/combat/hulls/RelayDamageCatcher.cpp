/*
 * Passes hit points and damage on to its own hull, which is looked up at the first Register;
 * before that, Hit does nothing.
 */
#include "combat/hulls/RelayDamageCatcher.h"

namespace game {

BEHAVIOUR_TABLE(RelayDamageCatcher) {}

void RelayDamageCatcher::Register(int addHP) {
  if (!hull) hull = Hull::Get(&Object());
  if (hull && hull->IsAlive()) hull->IncreaseMaxHP(addHP);
}

void RelayDamageCatcher::Hit(int damage) {
  if (hull) hull->HitNoArmor(float(damage));
}

}  // namespace game
