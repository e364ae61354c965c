// The trade screen: two stocks, one above the other, and the deal between them. Each list shows the station's stock or
// the hold of a ship that is docked here, never the same as the other.
#pragma once

#include "economy/trade/ShopData.h"
#include "ui/common/Common.h"

namespace game {

class PriceBoard;
class TransactionWindow;
class WarehouseList;

using ShopDataPtr = std::shared_ptr<ShopData>;

class WarehouseWindow : public Behaviour {
  BEHAVIOUR(WarehouseWindow, Behaviour)

 public:
  static bool IsVisible() { return instance && instance->IsActiveInHierarchy(); }
  static void AddWareOnOpen(eWare w) { wareOnOpen = w; }  // to the next foreign stock that is opened
  static void ForgetGame();

  void UpdateShops();
  void NextUp() { Step(shopUpIndex, shopDownIndex, 1); }
  void PrevUp() { Step(shopUpIndex, shopDownIndex, -1); }
  void NextDown() { Step(shopDownIndex, shopUpIndex, 1); }
  void PrevDown() { Step(shopDownIndex, shopUpIndex, -1); }
  void MarkWare(eWare ware, const ShopData* from);  // in the lists and on the board; `num` for none

  void OnCreate() override { instance = Object(); }
  void OnEnable() override;
  void OnFrame() override;

  Ref<TransactionWindow> transactionWindow;
  Ref<WarehouseList> shopUp, shopDown;
  Ref<SceneObject> nextPrevButtons;
  Ref<Text3D> entryUp, entryDown;  // between those buttons
  Ref<PriceBoard> priceBoard;      // none on a narrow screen

 private:
  static ShopDataPtr OpenStation();
  static ShopDataPtr OpenHold(const PlayerShipPtr& ship);  // none for a ship without one
  void Step(int& index, int taken, int direction);
  std::string EntryName(int index) const;

  std::vector<ShopDataPtr> shops;  // the station first
  int shopUpIndex = 0, shopDownIndex = 1;

  static inline int lastFillTime = -1;  // game hour; -1 before the first one
  static inline Ref<SceneObject> instance;
  static inline eWare wareOnOpen = eWare::num;
};

}  // namespace game
