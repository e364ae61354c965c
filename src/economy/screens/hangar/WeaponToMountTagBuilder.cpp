/*
 * Builds cards for the weapons that the chosen mount holds. The mount is static, so another screen
 * can set it through SetHardPoint before this list is rebuilt; for a ship in the shop, Rebuild
 * picks the first mount itself.
 */
#include "economy/screens/hangar/WeaponToMountTagBuilder.h"

#include "combat/weapons/Weapons.h"
#include "economy/hangar/PlayerShipsInBase.h"
#include "economy/screens/hangar/CannonToMountTag.h"
#include "ui/common/Show.h"

namespace game {

BEHAVIOUR_TABLE(WeaponToMountTagBuilder) {}

void WeaponToMountTagBuilder::SetHardPoint(HardPoint* hp) {
  currentHardPoint = hp;
}

void WeaponToMountTagBuilder::OnFrame() {
  CardList::OnFrame();
  // Without a mount there is nothing to list, but in the shop the window stays, as Rebuild finds
  // the mount there.
  if (!currentHardPoint && !shipInShop) Show(thisWindow, false);
}

void WeaponToMountTagBuilder::Rebuild() {
  if (!tagTemplate) return;
  ClearCards(*tagTemplate);
  const Weapons* const weapons =
      PlayerShipsInBase::currentShip ? PlayerShipsInBase::currentShip->Get<Weapons>() : nullptr;
  if (!weapons) return;
  if (shipInShop) currentHardPoint = weapons->GetFirstHardPoint();
  // CreateTag dereferences the mount, so this test has to stand before the loop.
  if (!currentHardPoint) return;
  float y = 0;
  for (const Ref<Cannon>& cannon : currentHardPoint->GetCannonsList())
    if (cannon) y -= CreateTag(y, *cannon);
}

float WeaponToMountTagBuilder::CreateTag(float y, Cannon& c) {
  // Switched off again at once, so the weapon ends as inactive as it was; an active one is left
  // alone.
  if (!c.Object().IsActive()) {  // a weapon counts its barrels and is loaded when it is first switched on
    c.Object().SetActive(true);
    c.Object().SetActive(false);
  }
  CannonToMountTag& tag = CopyCard(*tagTemplate, y);
  tag.Setup(c, *currentHardPoint);
  AddOffer(tag.mountButton);
  return tag.GetHeight();
}

}  // namespace game
