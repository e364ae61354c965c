// The stations that the player can buy.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "state/player/Handles.h"

namespace game {

class StationsForSell {
 public:
  static int CalculatePrice(const FleetPtr& station);
  static void Add(const std::string& fleetID, int price);  // or changes its price
  static void Remove(const std::string& fleetID);
  static bool Contains(const std::string& fleetID);  // never what a story has given to the player
  static int GetPrice(const std::string& fleetID);
  static void Init() { list.clear(); }
  static std::string GetSaveString();
  static void LoadFromString(std::string_view s);

 private:
  struct FleetPricePair {
    std::string fleetID;
    int price;
  };
  static inline std::vector<FleetPricePair> list;
};

}  // namespace game
