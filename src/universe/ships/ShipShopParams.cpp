#include "universe/ships/ShipShopParams.h"

namespace game {

BEHAVIOUR_TABLE(ShipShopParams) {
  table.Fields<&ShipShopParams::price, &ShipShopParams::premium, &ShipShopParams::shadow>();
}

}  // namespace game
