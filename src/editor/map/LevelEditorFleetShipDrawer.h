// The editor's catalogue of ships: one group at a time as a list, the selected ship as a turning model, and its count
// or the number of its model. Whoever opens it sets the callbacks after Show; each fires once.
#pragma once

#include <functional>

#include "editor/inspectors/framework/LevelEditorInspector.h"
#include "universe/ships/eShip.h"

namespace game {

class LevelEditorFleetShipDrawer : public LevelEditorInspector {
  BEHAVIOUR(LevelEditorFleetShipDrawer, LevelEditorInspector)

 public:
  using FilterShip = std::function<bool(eShip)>;  // whether it is listed; none lists all

  using LevelEditorInspector::Show;
  void Show() override;  // with the ships of fleets
  void ShowOnlyPlayerShips();
  void SetFilter(FilterShip filter);
  void SetCurrentShip(eShip ship);  // the one that is edited
  void SetCount(int count);
  void SetPresetID(int id);
  void ShowCountPanel();

  Callback<eShip> onSelect, onDelete;
  Callback<int> onPresetChanged, onCountChanged;
};

}  // namespace game
