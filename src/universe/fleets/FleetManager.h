// Finds, adds, moves and saves the fleets of the star systems.
#pragma once

#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "base/Math.h"
#include "state/player/Handles.h"

namespace game {

class FleetManager {
 public:
  static void Add(const FleetPtr& f);  // to the default star system
  static void Add(StarSystem& ss, const FleetPtr& f);
  static FleetPtr GetFleetFromAllSystems(const std::string& id);
  static FleetPtr GetFleetByID(std::string_view id);  // in the current star system
  static FleetPtr GetFleetByID(const StarSystem& ss, std::string_view id);
  static std::vector<FleetPtr> GetAllFleets();
  static int GetFleetsCountInCurrentSystem();
  static std::vector<FleetPtr> GetAllFleetsAtPosition(engine::Vec3 pos);
  static FleetPtr GetPlayerFleet();  // the one that the player is at

  static FleetPtr GetTmpFleet(const SpaceLocation& loc);  // to jump to an empty place
  static FleetPtr GetTmpFleetAfterJumpToNewSystem(engine::Vec3 pos);
  static bool IsTmpFleet(const FleetPtr& f) { return f && f == tmpFleet; }
  static void ClearTmpFleet() { tmpFleet.reset(); }

  static void Check();  // drops what is destroyed
  static void MoveFleets(float deltaTime);
  static void CalculateFleetsAroundPlayer();
  static void UpdateFleetsAfterBattle();
  static void ClearIndex() { fleetIds.clear(); }  // when the star systems go

  static std::string GetSaveString();
  static void LoadFromString(std::string_view str);

  static inline std::vector<FleetPtr> fleetsAround;  // what the flight scene is made from, the player's fleet first

 private:
  static inline FleetPtr tmpFleet;
  static inline std::unordered_map<std::string, FleetPtr> fleetIds;
};

}  // namespace game
