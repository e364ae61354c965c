// The panel that offers a station, an outpost or a depot for sale.
#pragma once

#include "editor/inspectors/framework/LogicEditorInspector.h"
#include "editor/inspectors/lists/ListColumn.h"
#include "logic/actions/fleets/A_FleetPurchasable.h"

namespace game {

class LE_LI_FleetPurchasable : public LogicEditorInspectorOf<A_FleetPurchasable> {
  BEHAVIOUR(LE_LI_FleetPurchasable, LogicEditorInspector)

 public:
  void Furnish(const Area& room);
  void Add(int amount);

 private:
  void Prepare() override;
  void Repaint() override;
  void SelectStation(const std::string& id);

  TabbedColumn stations;
  NumberRows number;
};

}  // namespace game
