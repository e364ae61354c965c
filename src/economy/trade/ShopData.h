// One stock as the trade screen shows it: the station's, or that of a ship's hold.
#pragma once

#include <string>

#include "economy/trade/Shop.h"
#include "state/player/Handles.h"

namespace game {

class ShopData {
 public:
  ShopData(ShopPtr shop, PlayerShipPtr ship, std::string shipName, int capacity);

  int GetFreeSpace() const { return capacity - shop->GetAllWaresNum(); }
  static bool IsPlayerBase();
  bool IsShipOrPlayerBase() const { return ship || IsPlayerBase(); }
  void Add(eWare w, int amount);  // a ship's record follows at once
  bool IsOutdated() const;        // a story, a job or a gate has changed the hold meanwhile

  ShopPtr shop;
  PlayerShipPtr ship;  // none for the station
  std::string shipName;
  int capacity;  // -1 without a limit

 private:
  std::string record;  // the ship's, as it was read or written here
};

}  // namespace game
