// The fleets that the campaign asks the player to protect.
#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace game {

class ProtectFleet {
 public:
  static void Init() { list.clear(); }
  static void Add(const std::string& fleetID);
  static bool Contains(const std::string& fleetID);
  static std::string GetSaveString();
  static void LoadFromString(std::string_view s);

 private:
  static inline std::vector<std::string> list;
};

}  // namespace game
