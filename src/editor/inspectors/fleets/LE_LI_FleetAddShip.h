// The panel that strengthens a fleet: what it has at the left, what it gets at the right.
#pragma once

#include "editor/inspectors/fleets/LE_LI_ShipLines.h"
#include "logic/actions/fleets/A_FleetAddShip.h"

namespace game {

class LE_LI_FleetAddShip : public LogicEditorInspectorOf<A_FleetAddShip, LE_LI_ShipLines> {
  BEHAVIOUR(LE_LI_FleetAddShip, LE_LI_ShipLines)

 public:
  void Furnish(const Area& room);
  void ChooseFleet();
  void SelectFleet(const std::string& id);

 private:
  Lines GetLines() const override { return Lines(*action); }
  void Repaint() override;
  void DrawFleetList() const;

  ValueRow fleet;
  RowList fleetLines;
};

}  // namespace game
