// The deal between the two lists of the trade screen: one unit of a ware is bought, sold or, between the player's own
// stocks, moved. The main button leads away from the list in which the ware was chosen, the other one back. Both go on
// while they are held. When a hold has no more of the ware, the next one there is chosen.
#pragma once

#include <array>

#include "economy/stations/FactoryManager.h"
#include "economy/trade/WarehouseWindow.h"
#include "state/nations/eNation.h"

namespace game {

class MUI_click_Effect;

class TransactionWindow : public Behaviour {
  BEHAVIOUR(TransactionWindow, Behaviour)

 public:
  struct Button {
    Ref<MUI_click_Effect> control;
    Ref<Text3D> buttonText, priceText;
  };
  struct Direction {
    Button action, reverse;  // in one place; one of them shows
  };

  static int GetSpread(eNation nation);  // percent that buying costs more than selling brings
  int GetBuyPrice(int sPrice) const { return sPrice * (spread + 100) / 100; }
  bool IsUnwanted(eWare ware) const;  // it sells only where a factory needs it, and none does here
  int GetSellPrice(eWare ware, int stock) const;

  void Setup(ShopDataPtr upper, ShopDataPtr lower);
  void Hide();
  void SetupWare(eWare ware, const ShopDataPtr& shop);
  void SetupButtons(const ShopDataPtr& from, const ShopDataPtr& to, bool up);
  void DoTransaction();
  void DoReverseTransaction();

  void OnCreate() override;

  Ref<WarehouseWindow> warehouseWindow;
  Ref<SceneObject> deal;  // holds all that follows but the tip
  Ref<Text3D> wareName, wareState, amounts;
  Ref<Renderer> wareIcon;
  Direction upArrow, downArrow;
  Ref<Text3D> tip;  // while no ware is chosen

 private:
  struct Quote {
    const char* verb;
    int sPrice = 0, bPrice = 0;  // what the player gets, and pays; both 0 for a move
    std::string hint = {};
  };

  Quote QuoteFor(const ShopData& from, const ShopData& to) const;
  std::string HintFor(int stock) const;
  void PrintButton(const Button& button, const Quote& quote) const;
  void PrintAmounts() const;
  void Trade(ShopDataPtr from, ShopDataPtr to);  // one unit
  void GoOn(const ShopDataPtr& chosenIn);
  void CountUnit();

  eWare wareID = eWare::num;
  ShopDataPtr shop1, shop2;  // of the upper and the lower list
  ShopDataPtr shopFrom, shopTo;
  FactoryManager::WareAmounts demand{}, production{};
  int totalTradedAmount = 0;  // since reputation last rose
  int spread = 10;
  eNation nation = eNation::transport;
};

}  // namespace game
