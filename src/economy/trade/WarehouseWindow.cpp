/*
 * Collects the stocks that can trade here and shows two of them. OnEnable builds the collection,
 * with the station at index 0 and the readable holds of the docked ships behind it, and OnFrame
 * repeats this when a stock is outdated. UpdateShops hands the chosen pair to the lists, the
 * transaction window and the price board.
 */
#include "economy/trade/WarehouseWindow.h"

#include "base/Random.h"
#include "core/services/Trl.h"
#include "economy/trade/PriceBoard.h"
#include "economy/trade/ShopFiller.h"
#include "economy/trade/ShopManager.h"
#include "economy/trade/TransactionWindow.h"
#include "economy/trade/WarehouseList.h"
#include "graphics/Text3D.h"
#include "state/player/Player.h"
#include "state/player/PlayerShip.h"
#include "state/saves/SaveFields.h"
#include "ui/common/Show.h"
#include "ui/services/Accent.h"

namespace game {

BEHAVIOUR_TABLE(WarehouseWindow) {}

// Both values are static and outlive the window, so without this they would carry over into
// another game.
void WarehouseWindow::ForgetGame() {
  lastFillTime = -1;
  wareOnOpen = eWare::num;
}

void WarehouseWindow::OnEnable() {
  shops = {OpenStation()};
  for (const PlayerShipPtr& ship : Player::GetShipsInCurrentBase())
    if (ShopDataPtr hold = OpenHold(ship)) shops.push_back(std::move(hold));
  if (std::max(shopUpIndex, shopDownIndex) >= int(shops.size())) {  // a ship was sold since the last time
    shopUpIndex = 0;
    // If indexes 0 and 3 meet three stocks, the lower one becomes 2. With the station alone it
    // becomes 1, which is past the end, and UpdateShops passes null to the lower list.
    shopDownIndex = std::clamp(shopDownIndex, 1, std::max(1, int(shops.size()) - 1));
  }
  Show(nextPrevButtons, shops.size() > 2);
  UpdateShops();
}

void WarehouseWindow::OnFrame() {
  if (std::ranges::any_of(shops, [](const ShopDataPtr& stock) { return stock->IsOutdated(); })) OnEnable();
}

ShopDataPtr WarehouseWindow::OpenStation() {
  const std::string id = Player::GetDockFleetID();
  if (ShopData::IsPlayerBase())
    return std::make_shared<ShopData>(ShopManager::AddShop(id), nullptr, Accent(Trl::Get("tWarehouse")), -1);
  const ShopPtr shop = ShopManager::GetShop(id);
  // The exchange stores the current hour and yields the one before. A second opening within the
  // same hour finds them equal and leaves the stock as it is.
  if (std::exchange(lastFillTime, Player::GetTime()) != Player::GetTime()) ShopFiller::Fill(*shop);
  // The ware is reset as it is read, so that opening the stock again does not add it twice.
  if (wareOnOpen != eWare::num) shop->Add(std::exchange(wareOnOpen, eWare::num), engine::Random::Int(4, 12));
  return std::make_shared<ShopData>(shop, nullptr, Accent(Trl::Get("tCargoShop")), -1);
}

ShopDataPtr WarehouseWindow::OpenHold(const PlayerShipPtr& ship) {
  if (ship->cargoSaveString.empty()) ship->FixCargoSaveString();
  if (ship->cargoSaveString.empty()) return nullptr;
  const std::string name = ship->GetPlaneName();  // its first line is the ship's class
  try {
    const int capacity = SaveFields(ship->cargoSaveString, '@').Int(0);
    // For a name without a line break, find gives npos, and npos + 1 wraps to 0, so the whole name
    // is used.
    return std::make_shared<ShopData>(std::make_shared<Shop>(ship->cargoSaveString, true), ship,
                                      name.substr(name.find('\n') + 1), std::max(capacity, 0));
  } catch (const DamagedSave&) {
    return nullptr;  // the other ships can still trade
  }
}

void WarehouseWindow::UpdateShops() {
  const ShopDataPtr& upper = shops[size_t(shopUpIndex)];
  const ShopDataPtr lower = shopDownIndex < int(shops.size()) ? shops[size_t(shopDownIndex)] : nullptr;
  shopUp->Setup(upper);
  shopDown->Setup(lower);
  Write(entryUp, EntryName(shopUpIndex));
  Write(entryDown, EntryName(shopDownIndex));
  transactionWindow->Setup(upper, lower);
  if (priceBoard) priceBoard->Print(*shops.front(), *transactionWindow);
}

std::string WarehouseWindow::EntryName(int index) const {
  if (index == 0) return Trl::Get("tStation");
  return Trl::GetFormat("tUI_ShipOf", Accent(index), Accent(shops.size() - 1));
}

void WarehouseWindow::Step(int& index, int taken, int direction) {
  const int count = int(shops.size());
  // With the station alone, the lower index would meet the taken 0 again and again, and the loop
  // would not end.
  if (count < 2) return;
  do {
    // Adding count keeps a step back from 0 from going negative. With two stocks, a step from 1
    // while 0 is taken passes 0 and ends at 1 again.
    index = (index + direction + count) % count;
  } while (index == taken);
  UpdateShops();
}

void WarehouseWindow::MarkWare(eWare ware, const ShopData* from) {
  shopUp->Mark(ware, from);
  shopDown->Mark(ware, from);
  if (priceBoard) priceBoard->Mark(ware);
}

}  // namespace game
