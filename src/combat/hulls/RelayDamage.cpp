/*
 * Adds this hull's points to the ship's at the start and takes them off again through the destroy
 * callback.
 */
#include "combat/hulls/RelayDamage.h"

namespace game {

BEHAVIOUR_TABLE(RelayDamage) {}

void RelayDamage::OnStart() {
  hull = Hull::Get(&Object());
  catcher = Object().GetUpwards<RelayDamageCatcher>();
  if (!hull || !catcher) return;
  hull->SetDestroyCallback({this, &RelayDamage::Destroy});
  maxHP = hull->GetHP();
  catcher->Register(maxHP);
}

void RelayDamage::Destroy() {
  // A hull that gave 40 and ended at -80 costs the ship 40 + 10 = 50.
  if (catcher && hull) catcher->Hit(maxHP - hull->GetHP() / 8);
}

}  // namespace game
