// The table beside the trade screen's lists: the station's stock of every ware, and what a unit is worth there.
#pragma once

#include <array>

#include "economy/trade/eWare.h"
#include "ui/common/Common.h"

namespace game {

class ShopData;
class TransactionWindow;

class PriceBoard : public Behaviour {
  BEHAVIOUR(PriceBoard, Behaviour)

 public:
  struct Row {
    Ref<Text3D> name, stock, price;
  };

  void Print(const ShopData& station, const TransactionWindow& market);
  void Mark(eWare ware);

  std::array<Row, size_t(eWare::num)> rows;
  Ref<Text3D> priceHeading;
  Ref<SceneObject> mark;  // lies behind the row of the ware that is dealt in
};

}  // namespace game
