// The fleets that blink on the star map as present objectives.
#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace game {

class FleetMapSelection {
 public:
  static void Init() { list.clear(); }
  static void Add(const std::string& fleetID) { list.push_back(fleetID); }
  static void Remove(const std::string& fleetID);
  static bool Exist(const std::string& fleetID);
  static bool HasAnyFleet() { return !list.empty(); }
  static const std::vector<std::string>& GetList() { return list; }
  static std::string GetSaveString();
  static void LoadFromString(std::string_view s);

 private:
  static inline std::vector<std::string> list;
};

}  // namespace game
