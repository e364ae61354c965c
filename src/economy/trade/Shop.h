// The wares of one owner: a station, or the hold of a ship.
#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "economy/trade/Warehouse.h"

namespace game {

class Shop {
 public:
  // The id of the owner, or with fromLoad a whole stored shop.
  Shop(const std::string& id, bool fromLoad);

  int GetNum(eWare w) const { return warehouse.GetNum(w); }
  void Add(eWare w, int amount) { warehouse.Add(w, amount); }
  void Set(eWare w, int amount) { warehouse.Set(w, amount); }
  int GetAllWaresNum() const { return warehouse.GetAllWaresNum(); }
  std::string GetSaveString() const;
  void LoadFromString(std::string_view s);

  std::string fleetIDorMaxCapacity;
  Warehouse warehouse;
};
using ShopPtr = std::shared_ptr<Shop>;

}  // namespace game
