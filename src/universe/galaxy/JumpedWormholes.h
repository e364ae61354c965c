// The wormholes whose other end the player knows: flown through, or opened by a finished gate.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "universe/galaxy/SpaceMap.h"

namespace game {

class JumpedWormholes {
 public:
  static void Reset() { wormholes.clear(); }
  static bool Has(const WormholePtr& wo);
  static bool Add(const WormholePtr& wo);       // false when it was open
  static void Add(const std::string& fleetID);  // the one where that fleet stands
  static std::string GetSaveString();
  static void LoadFromString(std::string_view str);

 private:
  struct WormholeShort {
    std::string system_A_ID;
    std::string system_B_ID;
  };
  static inline std::vector<WormholeShort> wormholes;
};

}  // namespace game
