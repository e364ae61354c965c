/*
 * Only the LOGIC_KIND lines of the four groups stand here, as their shared template is defined in
 * the header.
 */
#include "logic/actions/trade/AddGroupShop.h"

namespace game {

LOGIC_KIND(PlayerAddGroupShip)
LOGIC_KIND(PlayerAddGroupShipFleet)
LOGIC_KIND(ShopAddGroupShip)
LOGIC_KIND(ShopAddGroupWare)

}  // namespace game
