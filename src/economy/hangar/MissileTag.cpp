/*
 * Fills one card from a missile template and later buys a load at the price it showed. Setup has
 * to come first: it stores the missile that PrintMissileData reads, and whose type Reload passes
 * on with the price.
 */
#include "economy/hangar/MissileTag.h"

#include "base/Numbers.h"
#include "combat/weapons/AutoAimMissile.h"
#include "combat/weapons/ClusterMissile.h"
#include "economy/hangar/AmmoShop.h"
#include "economy/hangar/Wording.h"
#include "economy/trade/AskedPrice.h"
#include "graphics/MeshRenderer.h"
#include "graphics/Text3D.h"
#include "ui/common/Show.h"

namespace game {
namespace {

constexpr int kCheapestLoad = 5;

// The first match wins, so a cluster missile that also homes is described only as a cluster. A
// missile that fits no case gets no text.
std::string HowItFlies(const Missile& missile) {
  if (const auto* cluster = missile.Object().Get<ClusterMissile>())
    return Trl::GetFormat("tClusterMissile", std::to_string(cluster->num));
  if (missile.Object().Get<AutoAimMissile>()) return Trl::Get("tAutoAimMissile");
  if (missile.isHoming) return Trl::Get("tGuidedMissile");
  return missile.IsRocket() ? "<color=yellow>" + Trl::Get("tUnguidedMissile") + "</color>" : "";
}

}  // namespace

BEHAVIOUR_TABLE(MissileTag) {
  table.Fields<&MissileTag::frame, &MissileTag::icon, &MissileTag::textName, &MissileTag::textDescription,
               &MissileTag::textDamage, &MissileTag::reloadPrice, &MissileTag::reloadButton, &MissileTag::lineHeight>();
  table.Operation<&MissileTag::Reload>("Reload");
}

void MissileTag::Setup(Missile& m, int p, bool changeAmmo, int amount) {
  missile = m;
  // A price of 2 becomes 5; the raised price is both shown and handed to AmmoShop.
  price = std::max(kCheapestLoad, p);
  CardList::ShowIcon(icon, m.GetIcon());
  PrintMissileData(amount);
  Show(reloadButton, changeAmmo);
  AskedPrice::Show(reloadPrice, price);
}

void MissileTag::PrintMissileData(int amount) {
  // An amount of 8 puts "8x " before the name; 0 or less gives no prefix.
  Write(textName, (amount >= 1 ? fmt::format("{}x ", amount) : "") + Trl::Get(missile->GetNameID()));
  Write(textDescription, HowItFlies(*missile));
  std::string damage = wording::Value("tDamage", std::to_string(engine::ToInt(missile->damage)));
  if (missile->shieldDamage > 0)
    damage += "   " + wording::Value("tShieldDamage", std::to_string(engine::ToInt(missile->shieldDamage)));
  Write(textDamage, std::move(damage));
}

void MissileTag::Reload() {
  if (missile) AmmoShop::Reload(missile->type, price);
}

}  // namespace game
