// The panel of a new fleet: its name, place, nation and state, and its ships.
#pragma once

#include "editor/inspectors/fleets/LE_LI_ShipLines.h"
#include "editor/inspectors/fleets/UnitRows.h"
#include "logic/actions/fleets/A_CreateFleet.h"

namespace game {

// The rows and the ship lines share one action. GetLines() wraps its lists by reference, so an
// edit made in the base lands in the action itself.
class LE_LI_Fleet : public LogicEditorInspectorOf<A_CreateFleet, LE_LI_ShipLines> {
  BEHAVIOUR(LE_LI_Fleet, LE_LI_ShipLines)

 public:
  void Furnish(const Area& room);
  void NextState() { TurnState(1); }
  void PrevState() { TurnState(-1); }
  void PickFaction();
  virtual void ChangeLocation();

 protected:
  virtual std::string GetLocationName() const { return UnitRows::PlaceOf(*action); }
  void SetLocation(const std::string& id);

 private:
  Lines GetLines() const override { return Lines(*action); }
  // The name goes into the field here and not in Repaint(), so a redraw does not overwrite a
  // refused name that is still being typed.
  void Prepare() override { rows.name.Show(action->fleetName); }
  void Repaint() override;
  void Rename(const std::string& typed);
  void TurnState(int by);
  void SetNation(eNation nation);

  UnitRows rows;
};

}  // namespace game
