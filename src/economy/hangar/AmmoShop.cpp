#include "economy/hangar/AmmoShop.h"

#include <nlohmann/json.hpp>

#include "base/Log.h"
#include "data/Json.h"
#include "data/Resources.h"
#include "state/player/Skills.h"

namespace game {
namespace {

std::map<eMissile, float> ReadPrices() {
  std::map<eMissile, float> prices;
  const auto text = engine::Resources::Text("balance/weapons");
  const engine::Json weapons = engine::ParseJson(text ? *text : "").value_or(engine::Json());
  for (const engine::Json& projectile : engine::JsonMember(weapons, "projectiles")) {
    const auto type = engine::EnumByName<eMissile>(engine::JsonText(projectile, "type"));
    if (type) prices[*type] = engine::JsonFloat(projectile, "price", 1);
  }
  return prices;
}

}  // namespace

float AmmoShop::GetMissilePrice(eMissile mt) {
  static const std::map<eMissile, float> prices = ReadPrices();
  const auto found = prices.find(mt);
  if (found != prices.end()) return Skills::ModifyAmmoPrice(found->second);
  engine::Log::Error("Missile nor found: " + engine::NameOf(mt));
  return 0;
}

}  // namespace game
