/*
 * Edits the station and the price of a ship shop's discount. The action stores the percentage of
 * the price that is still paid, while the panel shows what is taken off, so Repaint and Add both
 * convert between the two.
 */
#include "editor/inspectors/trade/LE_LI_ShipShopDiscount.h"

#include "logic/actions/fleets/SpaceUnitKinds.h"

namespace game {

BEHAVIOUR_TABLE(LE_LI_ShipShopDiscount) {}

void LE_LI_ShipShopDiscount::Furnish(const Area& room) {
  std::vector<Area> columns = BuildPanel::Columns(Frame(room, {.columns = 2}));
  stations.Furnish(columns[0], "tStation", {this, &Self::SelectStation});
  number = BuildPanel::Number(columns[1], "tUI_Discount", {this, &Self::Add}, {1, 10});
  Explain(columns[1]);
}

void LE_LI_ShipShopDiscount::Prepare() {
  stations.list->Show("", SpaceUnitKinds::DefaultSpaceUnits(), {}, &SpaceUnitKinds::IsDockable);
}

void LE_LI_ShipShopDiscount::Repaint() {
  stations.ShowEntity(action->fleetID, "tChooseFleet");
  const int percent = action->pricePercent;
  // A stored 80 is shown as 20%. The discount can fall while the price is below 100 and rise while
  // it is above 1. The 64-bit subtraction cannot overflow, whatever int was saved.
  number.Show(fmt::format("{}%", 100 - int64_t(percent)), (percent < 100), (percent > 1));
}

void LE_LI_ShipShopDiscount::SelectStation(const std::string& id) {
  action->fleetID = id;
  Changed();
}

void LE_LI_ShipShopDiscount::Add(int amount) {
  // The sign is turned round, since a larger discount means a smaller stored price.
  action->pricePercent = Stepped(action->pricePercent, -amount, 1, 100);
  Changed();
}

}  // namespace game
