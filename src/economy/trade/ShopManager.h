// The shops of all stations. A station without one of its own is served by a single shop that nobody saves.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "economy/trade/ShipShop.h"
#include "economy/trade/Shop.h"

namespace game {

class ShopManager {
 public:
  static ShopPtr GetPermanentShop(const std::string& fleetID);
  static ShopPtr GetShop(const std::string& fleetID);  // never none
  static ShopPtr GetTmpShop(const std::string& fleetID);
  static ShopPtr AddShop(const std::string& fleetID);  // the station's own, made when missing
  static ShipShopPtr GetShipShop(const std::string& fleetID);
  static ShipShopPtr AddShipShop(const std::string& fleetID);

  static void Reset();
  static std::string GetSaveString();
  static void LoadFromString(std::string_view s);

 private:
  static inline std::vector<ShopPtr> shops;
  static inline std::vector<ShipShopPtr> shipShops;
  static inline ShopPtr tmpShop;
};

}  // namespace game
