// The panel that puts ships on sale at a station.
#pragma once

#include "editor/inspectors/trade/LE_LI_GroupShip.h"
#include "logic/actions/trade/AddGroupShop.h"

namespace game {

class LE_LI_ShopShip : public LE_LI_GroupShipOf<ShopAddGroupShip> {
  BEHAVIOUR(LE_LI_ShopShip, LE_LI_GroupShip)

 public:
  void Furnish(const Area& room) { FurnishGroup(room, true); }
  void SetCount(int n);
  void RemoveShip(eShip) override { RemoveCurrent(); }  // a shop may be left without any

 private:
  void PreparePicker(LevelEditorFleetShipDrawer& drawer, bool isNew) override;
  std::string AmountOf(size_t idx) const override;
};

}  // namespace game
