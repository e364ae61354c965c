/*
 * Picks a fleet and the target it is sent to. Each of the two lists leaves out what is chosen in
 * the other, so a fleet cannot be picked as its own target.
 */
#include "editor/inspectors/fleets/LE_LI_SendFleet.h"

#include "logic/actions/fleets/A_CreateFleet.h"
#include "logic/actions/fleets/SpaceUnitKinds.h"

namespace game {

BEHAVIOUR_TABLE(LE_LI_SendFleet) {}

void LE_LI_SendFleet::Furnish(const Area& room) {
  const std::vector<Area> columns = BuildPanel::Columns(Frame(room, {.columns = 2}));
  from.Furnish(columns[0], "tFleet", {this, &Self::SelectFrom});
  to.Furnish(columns[1], "tUI_Target", {this, &Self::SelectTo});
}

void LE_LI_SendFleet::Prepare() {
  BuildFrom();
  BuildTo();
}

void LE_LI_SendFleet::BuildFrom() {
  from.list->Show(EntityKind::Of<A_CreateFleet>(), "", Pickers::AllBut(action->targetFleetID));
}

void LE_LI_SendFleet::BuildTo() {
  to.list->Show("", SpaceUnitKinds::SpaceWithJumpgates(), {}, Pickers::AllBut(action->fleetID));
}

void LE_LI_SendFleet::Repaint() {
  from.ShowEntity(action->fleetID, "tChooseFleet");
  to.ShowEntity(action->targetFleetID, "tChooseFleet");
}

void LE_LI_SendFleet::SelectFrom(const std::string& id) {
  action->fleetID = id;
  // The new choice changes what the other list may offer, so that one is built again. The list
  // just tapped stays, because its filter depends on the target alone.
  BuildTo();
  Changed();
}

void LE_LI_SendFleet::SelectTo(const std::string& id) {
  action->targetFleetID = id;
  BuildFrom();
  Changed();
}

}  // namespace game
