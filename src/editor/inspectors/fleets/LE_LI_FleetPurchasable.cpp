/*
 * Lets the author choose a unit and set its price. The list is filled once in Prepare(), and
 * Repaint() shows the chosen unit and the price after each change.
 */
#include "editor/inspectors/fleets/LE_LI_FleetPurchasable.h"

#include "base/Numbers.h"
#include "logic/actions/fleets/SpaceUnitKinds.h"

namespace game {

BEHAVIOUR_TABLE(LE_LI_FleetPurchasable) {}

void LE_LI_FleetPurchasable::Furnish(const Area& room) {
  std::vector<Area> columns = BuildPanel::Columns(Frame(room, {.columns = 2}));
  stations.Furnish(columns[0], "tStation", {this, &Self::SelectStation});
  number = BuildPanel::Number(columns[1], "tUI_Price", {this, &Self::Add}, BuildPanel::kLargeSteps);
  Explain(columns[1]);
}

void LE_LI_FleetPurchasable::Prepare() {
  stations.list->Show("", SpaceUnitKinds::DefaultSpaceUnits(), {}, &SpaceUnitKinds::DefaultFilterStructures);
}

void LE_LI_FleetPurchasable::Repaint() {
  stations.ShowEntity(action->fleetID, "tChooseFleet");
  number.Show(engine::ToText(action->price), action->price > 0);
}

void LE_LI_FleetPurchasable::SelectStation(const std::string& id) {
  action->fleetID = id;
  Changed();
}

void LE_LI_FleetPurchasable::Add(int amount) {
  // The amount is signed: the same callback serves the raising and the lowering buttons, which
  // pass the step and its negative, such as 100 and -100.
  action->price = Stepped(action->price, amount);
  Changed();
}

}  // namespace game
