/*
 * Lists the missile kinds of one weapon's group as cards with prices, and carries out the
 * purchase. SetCannon names the weapon that Rebuild and Reload work on. Once that reference is
 * empty, after a purchase or because the weapon is gone, OnFrame closes the window.
 */
#include "economy/hangar/AmmoShop.h"

#include "base/Log.h"
#include "base/Numbers.h"
#include "combat/weapons/Cannon.h"
#include "combat/weapons/MissileManager.h"
#include "economy/hangar/MissileTag.h"
#include "economy/hangar/PlayerShipsInBase.h"
#include "economy/trade/GoldManager.h"
#include "state/player/Skills.h"

namespace game {

BEHAVIOUR_TABLE(AmmoShop) {}

void AmmoShop::SetCannon(Cannon* c) {
  cannon = c;
}

float AmmoShop::GetMissilePrice(const Missile& m) {
  return Skills::ModifyAmmoPrice(m.price);
}

float AmmoShop::GetMissilePrice(eMissile mt) {
  if (const Missile* const missile = MissileManager::TemplateOf(mt)) return GetMissilePrice(*missile);
  engine::Log::Error("Missile nor found: " + engine::NameOf(mt));
  return 0;
}

void AmmoShop::OnFrame() {
  if (!cannon) Close();  // the hangar shows another model by now
}

void AmmoShop::Close() {
  if (closeButton) closeButton->Send(UiMessage::Click);
}

void AmmoShop::Rebuild() {
  if (!tagTemplate) return;
  ClearCards(*tagTemplate);
  const Missile* const loaded = cannon ? MissileManager::TemplateOf(cannon->GetMissileType()) : nullptr;
  if (!loaded) return;
  engine::Log::Info("Rebuild: " + engine::NameOf(loaded->type));
  const int loadedValue = engine::ToInt(float(cannon->GetAmmo()) * GetMissilePrice(*loaded));
  float y = 0;
  for (Missile* const missile : Missile::GetMissilesByGroup(loaded->group)) {
    const bool isLoaded = missile == loaded;
    // With 4 of 10 loaded at 50 apiece, 200 is credited: a refill costs 500 - 200 = 300, and a
    // kind at 80 costs 800 - 200 = 600.
    const int price = engine::ToInt(GetMissilePrice(*missile) * float(cannon->maxAmmo) - float(loadedValue));
    MissileTag& tag = CopyCard(*tagTemplate, y);
    // Another kind is on offer even when the weapon is full.
    tag.Setup(*missile, price, cannon->NeedReload() || !isLoaded, isLoaded ? cannon->MissingAmmo() : cannon->maxAmmo);
    MarkCard(tag.frame, isLoaded);
    AddOffer(tag.reloadButton);
    y -= tag.GetHeight();
  }
}

void AmmoShop::Reload(eMissile mt, int price) {
  if (!cannon) return;
  // Payment comes first, so a failed one leaves the weapon as it was.
  GoldManager::TryToPay(price);
  if (GoldManager::PaymentFailed()) return;
  cannon->SetMissileType(mt);
  cannon->Reload();
  engine::Log::Info("Reload: " + engine::NameOf(mt));
  // From here on a second call ends at the first check and pays nothing.
  cannon = nullptr;
  PlayerShipsInBase::StoreWeapons();
  if (instance) instance->Close();
}

}  // namespace game
