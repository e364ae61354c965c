// The galaxy: all star systems and the wormholes between them. Look-ups of the game work on the current system, where
// the player is; what is created comes into the default one.
#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "base/Math.h"
#include "state/player/Handles.h"

namespace game {

// A link between two star systems, through a place in each.
struct Wormhole {
  std::string system_A_ID;
  std::string system_B_ID;
  std::string location_A_ID;
  std::string location_B_ID;
};
using WormholePtr = std::shared_ptr<Wormhole>;

class SpaceMap {
 public:
  // Forgets the galaxy with all its fleets, and every index of them.
  static void Reset();
  static void BuildWorld();  // unless it is built

  static void AddStarSystem(StarSystemPtr ss);
  static void AddWormhole(WormholePtr w);
  static StarSystemPtr GetStarSystem(std::string_view ssID);
  static StarSystemPtr GetCurrentStarSystem();
  static void SetDefaultStarSystem(const std::string& id) { defaultStarSystemID = id; }
  static StarSystemPtr GetDefaultStarSystem() { return GetStarSystem(defaultStarSystemID); }
  static const std::vector<StarSystemPtr>& GetStarSystemsList() { return starSystem; }
  static const std::vector<WormholePtr>& GetWormholesList() { return wormhole; }

  static void ShowWormholes() { showWormholes = true; }
  static void HideWormholes() { showWormholes = false; }
  static bool CanShowWormholes() { return showWormholes; }

  static WormholePtr GetWormhole(std::string_view ssID, std::string_view locID);
  static WormholePtr GetWormhole(std::string_view ssID, engine::Vec3 spacePosition);
  static WormholePtr GetWormholeBetween(std::string_view ssFrom, std::string_view ssTo);
  static void GetNeighbourStars(std::string_view ssID, std::vector<StarSystemPtr>& ret);

  static uint8_t StarIdFromString(std::string_view ssID);
  static uint8_t PlanetIdFromString(std::string_view locId);
  static engine::Vec3 Space2Map(engine::Vec3 v) { return {v.x * 0.002f, v.y * 0.0012f, v.z}; }
  static engine::Vec3 Map2Space(engine::Vec3 v) { return {v.x * 500.0f, v.y * 833.3333f, v.z}; }
  static void OrbitPlanets();  // up to the present game time

  static inline std::string defaultStarSystemID;

 private:
  static inline std::vector<StarSystemPtr> starSystem;
  static inline std::vector<WormholePtr> wormhole;
  static inline bool showWormholes = true;
  static inline int lastOrbitTime = 0;
};

}  // namespace game
