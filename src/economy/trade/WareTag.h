// One ware in a list of the trade screen, with the amount in stock. Pressing it prepares a deal with the other list.
#pragma once

#include "economy/trade/WarehouseWindow.h"

namespace game {

class WareTag : public Behaviour {
  BEHAVIOUR(WareTag, Behaviour)

 public:
  void Setup(eWare ware, ShopDataPtr stock);
  void Press();
  void Mark(eWare chosen);

  Ref<Text3D> numText;
  Ref<Renderer> wareIcon;
  Ref<TransactionWindow> transactionWindow;

 private:
  eWare wareID = eWare::num;
  ShopDataPtr shop;
};

}  // namespace game
