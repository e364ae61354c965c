// Where the player may dock: the campaign can close single hangars.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "state/player/Handles.h"

namespace game {

class DockingPermission {
 public:
  static void Add(const std::string& fleet);  // closes it
  static void Remove(const std::string& fleetID);
  static bool IsBlocked(const FleetPtr& fleet);
  static bool CanDockAtFleet(const FleetPtr& fleet);
  static bool CanDock();  // at any fleet around the player
  static void Reset() { fleetDockingPermissions.clear(); }
  static std::string GetSaveString();
  static void LoadFromString(std::string_view s);

 private:
  static inline std::vector<std::string> fleetDockingPermissions;  // the closed ones
};

}  // namespace game
