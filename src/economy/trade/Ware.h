// Names and prices of wares.
#pragma once

#include <string>

#include "economy/trade/eWare.h"

namespace game {

class Ware {
 public:
  static std::string GetWareName(eWare ware);
  static int GetPrice(eWare w, int amount);  // of one unit where that many are in stock
  static bool NeedDemandToSell(eWare w);     // only sold where a factory needs it
};

}  // namespace game
