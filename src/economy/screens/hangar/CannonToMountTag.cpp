/*
 * Offers one weapon for a given hard point and mounts it once it is paid for. Setup stores the
 * pair and draws the card with CannonTag's helpers, showing either the mount button or the note
 * that the weapon is already in place. MountCannon runs the checks that cost nothing, takes the
 * payment, activates the weapon through the ship's Weapons, stores the result and finally closes
 * the window.
 */
#include "economy/screens/hangar/CannonToMountTag.h"

#include "combat/weapons/Weapons.h"
#include "core/services/Trl.h"
#include "economy/hangar/CardList.h"
#include "economy/hangar/PlayerShipsInBase.h"
#include "economy/screens/hangar/CannonTag.h"
#include "economy/stations/FactoryManager.h"
#include "economy/trade/AskedPrice.h"
#include "economy/trade/GoldManager.h"
#include "graphics/MeshRenderer.h"
#include "graphics/Text3D.h"
#include "mission/dialogue/Dialogue.h"
#include "state/player/Player.h"
#include "ui/common/Show.h"
#include "universe/fleets/FleetManager.h"

namespace game {

BEHAVIOUR_TABLE(CannonToMountTag) {
  table.Fields<&CannonToMountTag::frame, &CannonToMountTag::icon, &CannonToMountTag::textName,
               &CannonToMountTag::textAmount, &CannonToMountTag::textDamage, &CannonToMountTag::mountPrice,
               &CannonToMountTag::mountButton, &CannonToMountTag::textMounted, &CannonToMountTag::closeButton,
               &CannonToMountTag::lineHeight>();
  table.Operation<&CannonToMountTag::UpdateInfoWindow>("UpdateInfoWindow");
  table.Operation<&CannonToMountTag::MountCannon>("MountCannon");
}

// Barrel weapons cost a rate times the square of their barrels, plus 50: a plasma gun costs 170
// with one barrel and 120 * 4 + 50 = 530 with two. Rockets and torpedoes are priced by capacity
// instead, so a rocket_sm with 20 rounds costs 8 * 20 + 150 = 310. A count below 1 is taken as 1.
int CannonToMountTag::GetMountPrice(const Cannon& c) {
  const int barrels = std::max(c.GetBarrelsCount(), 1), squared = barrels * barrels;
  // clang-format off
  switch (c.cannonType) {
    case eCannonType::plasmaGun:  return 120 * squared + 50;
    case eCannonType::ionCannon:  return 90 * squared + 50;
    case eCannonType::laserGun:   return 100 * squared + 50;
    case eCannonType::machinegun:
    case eCannonType::gun:        return 200 * squared + 50;
    case eCannonType::railgun:    return 300 * squared + 50;
    case eCannonType::rocket_sm:  return 8 * c.maxAmmo + 150;
    case eCannonType::rocket_med: return 50 * c.maxAmmo + 150;
    case eCannonType::torpedo:    return 80 * c.maxAmmo + 150;
    // Named in place of a default label, so a compiler can warn when a new type has no price.
    case eCannonType::num:        break;
  }
  // clang-format on
  return 50;
}

void CannonToMountTag::Setup(Cannon& c, HardPoint& h) {
  cannon = c;
  hardPoint = h;
  Write(textName, CannonTag::GetName(c));
  CardList::ShowIcon(icon, CannonTag::GetIcon(c));
  CannonTag::PrintAmmoInfo(c, textAmount, textDamage);
  const bool isMounted = h.IsActiveCannon(&c);
  Show(mountButton, !isMounted);
  Show(textMounted, isMounted);
  CardList::MarkCard(frame, isMounted);
  AskedPrice::Show(mountPrice, GetMountPrice(c));
}

void CannonToMountTag::UpdateInfoWindow() {
  if (cannon) return CannonTag::Explain(*cannon);
  Dialogue::Show("#MECHANIC\n" + Trl::Get("tHardpointInfo"));
}

void CannonToMountTag::MountCannon() {
  // Without a hard point this stays null, so the test of weapons below also protects the use of
  // hardPoint after it.
  Weapons* const weapons = hardPoint ? hardPoint->Object().GetUpwards<Weapons>() : nullptr;
  // A weapon that is already active ends here, so tapping again after a successful mount does not
  // charge twice.
  if (!cannon || !weapons || hardPoint->IsActiveCannon(cannon.Get())) return;
  if (!FactoryManager::IsFactoryInFleet(eFactory::shipyard, FleetManager::GetFleetByID(Player::GetDockFleetID())))
    return Dialogue::Refuse("tNoShipyardNoMount");
  // The outcome is read from GoldManager right after the attempt, and nothing on the ship changes
  // before it is known.
  GoldManager::TryToPay(GetMountPrice(*cannon));
  if (GoldManager::PaymentFailed()) return;
  // Through the ship's weapons, which then stand in the order in which the record lists their ammunition.
  const auto& mounts = weapons->GetHardPointsList();
  // Takes two positions: that of the mount in the ship's list, and that of the weapon among those
  // of its mount.
  weapons->ActivateHardPointCannon(int(std::find(mounts.begin(), mounts.end(), hardPoint) - mounts.begin()),
                                   hardPoint->GetCannonIndex(cannon.Get()));
  Show(mountButton, false);
  PlayerShipsInBase::StoreWeapons();
  // Closes the window by the same way as a tap on its button. Without a close button the window
  // stays as it is.
  if (closeButton) closeButton->Send(UiMessage::Click);
}

}  // namespace game
