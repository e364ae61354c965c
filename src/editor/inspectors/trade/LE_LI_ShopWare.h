// The panel that stocks a station's shop. It lists every ware; of one with the amount 0 nothing is added.
#pragma once

#include "editor/inspectors/framework/LogicEditorInspector.h"
#include "logic/actions/trade/AddGroupShop.h"

namespace game {

class LE_LI_ShopWare : public LogicEditorInspectorOf<ShopAddGroupWare> {
  BEHAVIOUR(LE_LI_ShopWare, LogicEditorInspector)

 public:
  void Furnish(const Area& room);
  void SelectStation();
  void Add(int idx) { Step(idx, 1); }
  void Sub(int idx) { Step(idx, -1); }

 private:
  void Prepare() override;
  void Repaint() override;
  void SetupWares();
  void SetStation(const std::string& id);
  void Step(int idx, int by);
  void UpdateNav(const WindowItem& row, int idx) const;

  ValueRow station;
  RowList wares;
};

}  // namespace game
