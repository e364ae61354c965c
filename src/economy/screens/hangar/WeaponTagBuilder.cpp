/*
 * Builds a column of weapon cards from the ship in the hangar. Old cards are cleared before the
 * ship is checked, so a hangar without a ship or weapons shows an empty list.
 */
#include "economy/screens/hangar/WeaponTagBuilder.h"

#include "combat/weapons/Weapons.h"
#include "economy/hangar/PlayerShipsInBase.h"
#include "economy/screens/hangar/CannonTag.h"

namespace game {

BEHAVIOUR_TABLE(WeaponTagBuilder) {}

void WeaponTagBuilder::Rebuild() {
  if (!tagTemplate) return;
  ClearCards(*tagTemplate);
  const Weapons* const weapons =
      PlayerShipsInBase::currentShip ? PlayerShipsInBase::currentShip->Get<Weapons>() : nullptr;
  if (!weapons) return;
  // Runs downwards by the height of each card: after cards of 1.2 and 0.8 the next one starts at
  // -2.0.
  float y = 0;
  for (const Ref<HardPoint>& mount : weapons->GetHardPointsList())
    if (mount && mount->isEmpty()) y -= CreateTag(y, nullptr, mount.Get());
  for (const Ref<Cannon>& cannon : weapons->GetCannonsList())
    if (cannon) y -= CreateTag(y, cannon.Get(), weapons->GetHardPointForCannon(cannon.Get()));
}

float WeaponTagBuilder::CreateTag(float y, Cannon* c, HardPoint* hp) {
  CannonTag& tag = CopyCard(*tagTemplate, y);
  // The weapon decides the kind of card; a mount alone gives the empty one.
  if (c) {
    tag.Setup(*c, hp);
  } else if (hp) {
    tag.SetupEmptyHardPoint(*hp);
  }
  return tag.GetHeight();
}

}  // namespace game
