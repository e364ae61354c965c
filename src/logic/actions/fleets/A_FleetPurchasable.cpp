/*
 * Offers a fleet or station for sale by registering its id and price with StationsForSell.
 */
#include "logic/actions/fleets/A_FleetPurchasable.h"

#include "economy/stations/StationsForSell.h"
#include "editor/graph/model/EntityRegistry.h"
#include "logic/files/LogicFields.h"

namespace game {

LOGIC_KIND(A_FleetPurchasable)

void A_FleetPurchasable::LogicAction_Execute() {
  StationsForSell::Add(fleetID, price);
}

std::string A_FleetPurchasable::Save() const {
  return JoinFields(';', fleetID, price);
}
// A negative price in a save becomes 0: -50 is read as 0, while 500 stays.
void A_FleetPurchasable::Load(std::string_view save) {
  ReadFields(save, ';', fleetID, price);
  price = std::max(price, 0);
}

// Without a fleet there are no parts to show, not even the price.
std::vector<std::string> A_FleetPurchasable::GetDisplayName() const {
  if (fleetID.empty()) return {};
  return {EntityRegistry::GetNameOf(fleetID), FieldText(price)};
}

}  // namespace game
