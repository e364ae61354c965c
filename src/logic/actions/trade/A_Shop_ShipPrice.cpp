/*
 * Execution puts one percentage on the station's ship shop, and the saved text and the display
 * name are made from the same two fields.
 */
#include "logic/actions/trade/A_Shop_ShipPrice.h"

#include "economy/trade/ShopManager.h"
#include "editor/graph/model/EntityRegistry.h"
#include "logic/files/LogicFields.h"

namespace game {

LOGIC_KIND(A_Shop_ShipPrice)

void A_Shop_ShipPrice::LogicAction_Execute() {
  ShopManager::AddShipShop(fleetID)->SetShipPricePercent(pricePercent);
}

std::string A_Shop_ShipPrice::Save() const {
  return JoinFields(';', fleetID, pricePercent);
}
void A_Shop_ShipPrice::Load(std::string_view save) {
  ReadFields(save, ';', fleetID, pricePercent);
  // A negative percentage in the text becomes 0, so loading never yields a price below nothing.
  pricePercent = std::max(pricePercent, 0);
}

std::vector<std::string> A_Shop_ShipPrice::GetDisplayName() const {
  if (fleetID.empty()) return {""};
  // This shows the discount, not the price: 80 gives 20%, and 120 gives -20%.
  return {EntityRegistry::GetNameOf(fleetID), FieldText(100 - pricePercent) + "%"};
}

}  // namespace game
