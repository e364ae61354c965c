// The ships that are on sale at one station.
#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "universe/ships/eShip.h"

namespace game {

class ShipShop {
 public:
  // The station's id, or with fromLoad a whole stored shop.
  ShipShop(const std::string& id, bool fromLoad);

  void UpdateShipsList();
  std::vector<ePlayerShip> GetShips();
  int GetShipsNum();
  void AddShip(ePlayerShip s) { ships.push_back(s); }
  void RemoveShip(ePlayerShip s);
  void AddAllPremiumShips();
  void AddAllNonPremiumShips();
  int GetShipPricePercent() const { return pricePercent; }
  void SetShipPricePercent(int p) { pricePercent = p; }

  void StripShipsListBeforeSave();
  std::string GetSaveString();
  void LoadFromString(std::string_view s);

  std::string fleetID;
  int pricePercent = 100;
  bool hasAllNonPremiumShips = false;
  bool hasAllPremiumShips = false;

 private:
  bool IsInGroupOnSale(bool premium) const;
  void AddUnlessListed(ePlayerShip s);

  bool shipsUpdated = false;  // the two groups are in the list
  std::vector<ePlayerShip> ships;
};
using ShipShopPtr = std::shared_ptr<ShipShop>;

}  // namespace game
