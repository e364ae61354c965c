// The ships that the player owns, where they are docked, and which of them fly. All of it is called as Player::...
#pragma once

#include <string>
#include <vector>

#include "state/player/Handles.h"
#include "universe/ships/eShip.h"

namespace engine {
class SceneObject;
}

namespace game {

class PlayerFleet {
 public:
  static PlayerShipPtr CreatePlayerPlane(eShip shipID, const std::string& fleetID);  // not yet owned
  static void AddPlayerPlane(PlayerShipPtr pp);
  static PlayerShipPtr AddShip(eShip shipID);
  static void AddShipToStation(eShip shipID, const std::string& fleetID);  // parked there
  static void RemoveShip(const PlayerShipPtr& pp);
  static int GetPlanesCount();
  static PlayerShipPtr GetPlayerPlane(int i);  // counts on from the start after the last one
  static int GetPlaneIndex(const PlayerShipPtr& pp);
  static PlayerShipPtr GetPlayerPlane(const engine::SceneObject* prefab);
  static PlayerShipPtr GetPlayerPlane(const std::string& prefabID);
  static std::vector<PlayerShipPtr> GetAllShips();
  static void SortShips();
  static bool FixAll();

  static void SetDefaultPlane(const PlayerShipPtr& pp);
  static int GetDefaultPlaneIndex();
  static PlayerShipPtr GetDefaultPlane();  // the one to fly

  static std::vector<PlayerShipPtr> GetFlyingShips();  // never empty
  static std::vector<PlayerShipPtr> GetShipsInCurrentBase();
  static int GetShipsInCurrentBaseCount();
  static int GetShipsNumInCurrentFleet() { return GetShipsInCurrentBaseCount(); }
  static std::vector<PlayerShipPtr> GetShipsNotInCurrentBase();
  static std::vector<PlayerShipPtr> GetDockedShips();
  static void SortShipsByStation(std::vector<PlayerShipPtr>& planes);
  static bool HasShipReadyToFlyInBase();
  static bool HasAnyShipReadyToFly() { return HasShipReadyToFlyInBase(); }
  static bool HasOnlyOneTransporter();
  static bool IsCargoShipInFlyingShips();

  static std::string GetDockFleetID();
  static void DockToFleetID(const std::string& fID);
  static void Undock();
  static bool IsDockedToBase();
  static bool IsDockedOnPlayerFleet();
  static bool IsInBase();  // the hangar scene is loaded
  static void JumpTo(const FleetPtr& fleet);
};

}  // namespace game
