// The two panels that name a fleet or station and a nation: to hand it over, or to lend it the nation's colours.
#pragma once

#include "editor/inspectors/framework/LogicEditorInspector.h"
#include "editor/inspectors/lists/ListColumn.h"
#include "logic/actions/fleets/A_ChangeFleetColor.h"
#include "logic/actions/fleets/A_SetFleetNation.h"
#include "logic/actions/fleets/SpaceUnitKinds.h"

namespace game {

// One body serves both panels, because both actions have the fields used here, fleetID and nation.
// The base depends on T, so its members are reached through this->; without it the compiler would
// not look for them there.
template <class T>
class FleetAndNationPanel : public LogicEditorInspectorOf<T> {
 public:
  void Furnish(const Area& room) {
    const std::vector<Area> columns = BuildPanel::Columns(this->Frame(room, {.columns = 2}));
    fleets.Furnish(columns[0], "tFleet", {this, &FleetAndNationPanel::SelectFleet});
    nations.Furnish(columns[1], "tUI_Nation", {this, &FleetAndNationPanel::SelectNation});
  }

 private:
  void Prepare() override {
    // Both lists are filled here, as their contents do not depend on the choice; Repaint() then
    // shows just what is chosen.
    fleets.list->Show("", SpaceUnitKinds::DefaultSpaceUnits());
    Pickers::ListNations(*nations.list);
  }
  void Repaint() override {
    fleets.ShowEntity(this->action->fleetID, "tChooseFleet");
    nations.ShowNation(this->action->nation, "tChooseNation");
  }
  void SelectFleet(const std::string& id) {
    this->action->fleetID = id;
    this->Changed();
  }
  void SelectNation(const std::string& id) {
    // The list answers with a text id, which has to be turned back into an eNation.
    this->action->nation = Pickers::NationOf(id);
    this->Changed();
  }

  TabbedColumn fleets;
  PlainColumn nations;
};

// The template has no behaviour table of its own, so LogicEditorInspector is named as the base.
class LE_LI_SetFleetNation : public FleetAndNationPanel<A_SetFleetNation> {
  BEHAVIOUR(LE_LI_SetFleetNation, LogicEditorInspector)
};

class LE_LI_ChangeFleetColor : public FleetAndNationPanel<A_ChangeFleetColor> {
  BEHAVIOUR(LE_LI_ChangeFleetColor, LogicEditorInspector)
};

}  // namespace game
