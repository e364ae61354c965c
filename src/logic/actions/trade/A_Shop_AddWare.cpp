/*
 * Execution gets the station's shop through AddShop and passes it the ware and the amount.
 */
#include "logic/actions/trade/A_Shop_AddWare.h"

#include "economy/trade/ShopManager.h"
#include "logic/files/LogicFields.h"

namespace game {

LOGIC_KIND(A_Shop_AddWare)

void A_Shop_AddWare::LogicAction_Execute() {
  ShopManager::AddShop(fleetID)->Add(ware, amount);
}

std::string A_Shop_AddWare::Save() const {
  // The station is left out, as a group writes it once for all its items.
  return JoinFields(';', ware, amount);
}
void A_Shop_AddWare::Load(std::string_view save) {
  ReadFields(save, ';', ware, amount);
}

}  // namespace game
