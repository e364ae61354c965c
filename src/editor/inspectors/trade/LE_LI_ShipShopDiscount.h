// The panel that lowers the prices of a station's ships. It shows the discount, 0 to 99 percent; the action keeps the
// rest.
#pragma once

#include "editor/inspectors/framework/LogicEditorInspector.h"
#include "editor/inspectors/lists/ListColumn.h"
#include "logic/actions/trade/A_Shop_ShipPrice.h"

namespace game {

class LE_LI_ShipShopDiscount : public LogicEditorInspectorOf<A_Shop_ShipPrice> {
  BEHAVIOUR(LE_LI_ShipShopDiscount, LogicEditorInspector)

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
