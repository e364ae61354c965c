/*
 * Adds an amount to each ship of the inherited list. The picker gets a count panel, whose changes
 * go to the entry at currentIdx.
 */
#include "editor/inspectors/trade/LE_LI_ShopShip.h"

#include "editor/map/LevelEditorFleetShipDrawer.h"

namespace game {

BEHAVIOUR_TABLE(LE_LI_ShopShip) {}

void LE_LI_ShopShip::PreparePicker(LevelEditorFleetShipDrawer& drawer, bool isNew) {
  // A new ship has no entry to read yet, so its count starts at 1.
  drawer.SetCount(isNew ? 1 : action->items[currentIdx].amount);
  drawer.ShowCountPanel();
  drawer.onCountChanged = {this, &Self::SetCount};
}

std::string LE_LI_ShopShip::AmountOf(size_t idx) const {
  return fmt::format("×{}", action->items[idx].amount);
}

void LE_LI_ShopShip::SetCount(int n) {
  if (currentIdx >= action->items.size()) return;
  // An entry keeps at least one ship; RemoveShip is the way to drop it.
  action->items[currentIdx].amount = std::max(n, 1);
  Changed();
}

}  // namespace game
