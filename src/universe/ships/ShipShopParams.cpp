/*
 * Holds a ship's selling values; a ship without them is listed at 500, not at the default price of
 * 1000.
 */
#include "universe/ships/ShipShopParams.h"

namespace game {

BEHAVIOUR_TABLE(ShipShopParams) {
  table.Fields<&ShipShopParams::price, &ShipShopParams::premium, &ShipShopParams::shadow>();
}

int ShipShopParams::ListPriceOf(const engine::SceneObject& ship) {
  constexpr int kUnlisted = 500;
  const ShipShopParams* const params = ship.Get<ShipShopParams>();
  return params ? params->price : kUnlisted;
}

}  // namespace game
