/*
 * Shows the ships a fleet starts with beside those that the action adds to it. The base edits the
 * right list, while the left one is for reading and is drawn anew from the fleet that fleetID
 * names.
 */
#include "editor/inspectors/fleets/LE_LI_FleetAddShip.h"

#include "editor/inspectors/lists/Pickers.h"
#include "logic/actions/fleets/A_CreateFleet.h"

namespace game {

BEHAVIOUR_TABLE(LE_LI_FleetAddShip) {}

void LE_LI_FleetAddShip::Furnish(const Area& room) {
  std::vector<Area> columns = BuildPanel::Columns(Frame(room, {.columns = 2}));
  fleet = BuildPanel::Choice(columns[0], "tFleet", {this, &Self::ChooseFleet});
  // With no press the rows of this list are not made buttons.
  fleetLines = BuildPanel::List(columns[0], {});
  FurnishLines(columns[1]);
}

void LE_LI_FleetAddShip::Repaint() {
  Pickers::ShowEntity(fleet, action->fleetID, "tChooseFleet");
  DrawFleetList();
  DrawList();
}

void LE_LI_FleetAddShip::DrawFleetList() const {
  const auto created = std::dynamic_pointer_cast<A_CreateFleet>(EntityRegistry::GetItem(action->fleetID));
  // The cast gives null when the id names nothing or an item of another kind, and the list is then
  // emptied.
  created ? DrawList(fleetLines, Lines(*created)) : fleetLines.Fill(0, {});
}

void LE_LI_FleetAddShip::ChooseFleet() {
  Pickers::Entity(*this, EntityKind::Of<A_CreateFleet>(), "tChooseFleet", action->fleetID, {this, &Self::SelectFleet});
}

void LE_LI_FleetAddShip::SelectFleet(const std::string& id) {
  action->fleetID = id;
  Changed();
}

}  // namespace game
