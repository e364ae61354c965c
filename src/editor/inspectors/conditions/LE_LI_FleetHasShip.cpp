/*
 * Edits a condition made of a fleet's id and a kind of ship. Each choice opens a picker whose
 * answer comes back through SelectFleet or SelectShip. Both values are stored together, so each of
 * these reads the other from the condition and writes it back.
 */
#include "editor/inspectors/conditions/LE_LI_FleetHasShip.h"

#include "editor/inspectors/lists/Pickers.h"
#include "editor/map/LevelEditorFleetShipDrawer.h"
#include "logic/actions/fleets/A_CreateFleet.h"
#include "universe/ships/ShipsManager.h"

namespace game {

BEHAVIOUR_TABLE(LE_LI_FleetHasShip) {}

void LE_LI_FleetHasShip::Furnish(const Area& room) {
  Area area = Frame(room);
  fleet = BuildPanel::Choice(area, "tFleet", {this, &Self::ChooseFleet});
  ship = BuildPanel::Choice(area, "tUI_Ship", {this, &Self::ChooseShip});
  Explain(area);
}

LE_LI_FleetHasShip& LE_LI_FleetHasShip::Show(const LogicConditionPtr& shown) {
  // Null changes nothing, so the panel keeps its earlier condition.
  if (!shown) return *this;
  condition = shown;
  Open(condition->Node);
  return *this;
}

void LE_LI_FleetHasShip::Repaint() {
  Pickers::ShowEntity(fleet, Data().first, "tChooseFleet");
  const std::string name = ShipsManager::GetShipName(Data().second);
  // A ship without a name counts as not chosen, and the row asks for one.
  name.empty() ? ship.Ask("tChooseShip") : ship.Show(name);
}

void LE_LI_FleetHasShip::ChooseFleet() {
  Pickers::Entity(*this, EntityKind::Of<A_CreateFleet>(), "tChooseFleet", Data().first, {this, &Self::SelectFleet});
}

void LE_LI_FleetHasShip::ChooseShip() {
  LevelEditorFleetShipDrawer* const drawer = Pickers::Ship(*this);
  if (!drawer) return;
  drawer->onSelect = {this, &Self::SelectShip};
  // eShip::num means that no ship is chosen yet, so nothing is preselected.
  if (Data().second != eShip::num) drawer->SetCurrentShip(Data().second);
}

void LE_LI_FleetHasShip::SelectFleet(const std::string& id) {
  condition->SetData(id, Data().second);
  Changed();
}

void LE_LI_FleetHasShip::SelectShip(eShip chosen) {
  condition->SetData(Data().first, chosen);
  Changed();
}

}  // namespace game
