// The trading office's tip: a ware that the docked station makes, and a foreign station that needs it.
#pragma once

#include <string>

namespace game {

class TradingHelper {
 public:
  static bool FindBestDeal(std::string& cargo, std::string& to);  // both as highlighted names; false: there is no tip
};

}  // namespace game
