// Fleets that show the colours of another nation than their own.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "state/nations/eNation.h"

namespace game {

class FleetColor {
 public:
  static void Init() { list.clear(); }
  static void Add(const std::string& fleetID, eNation nation);
  static void Remove(const std::string& fleetID);
  static eNation GetNation(const std::string& fleetID, eNation fleetNation);
  static std::string GetSaveString();
  static void LoadFromString(std::string_view s);

 private:
  struct FleetColorPair {
    std::string fleetID;
    eNation nation;
  };
  static inline std::vector<FleetColorPair> list;
};

}  // namespace game
