// Anything that stands or flies on the star map: warships, convoys, pirates, stations, gates. What it is and how fast
// it flies follows from its ships.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "base/Math.h"
#include "scene/Ref.h"
#include "state/nations/eNation.h"
#include "state/player/Handles.h"
#include "universe/ships/eShip.h"

namespace engine {
class SceneObject;
}

namespace game {

class Squadron;

NAMED_ENUM(eFleetState, hidden, unknown, known)
NAMED_ENUM(eFleetType, uninspected, fighters, mixed, bigships, carrier, station_B, station_G, jumpGate, outpost, depot,
           station_A, civilShip)

class Fleet {
 public:
  struct sShip {
    eShip shipID;
    int count;
    int model;  // the look of a capital ship
  };

  Fleet() = default;  // to be read from a save
  // startLoc is a place of the star system, or without fromLocation a fleet to start at.
  Fleet(const std::string& fID, const std::string& startLoc, eFleetState st, bool fromLocation);
  Fleet(const std::string& fID, const StarSystem& ss, const std::string& startLoc, eFleetState st, bool fromLocation);
  Fleet(const std::string& fID, engine::Vec3 pos, eFleetState st);
  explicit Fleet(const SpaceLocation& startLoc);  // a target for a jump to an empty place

  std::string id;
  std::string nameID;  // a text key or a plain name
  std::string destFleetID;
  eNation nation = eNation::player;
  engine::Vec3 position{0};
  std::string spaceLocationID;  // "" at a free point
  std::vector<sShip> ships;
  eFleetState state = eFleetState::unknown;
  int cashOnDestroy = 0;
  int scoreOnDestroy = 0;
  float speed = -1;                              // per hour; -1: not yet computed
  std::vector<engine::Ref<Squadron>> squadrons;  // of the present flight scene, one for each entry of ships

  static inline int currentShipModel = 0;  // of the capital ship that is being built
  static constexpr float mergeFleetDistance = 10;

  const std::string& GetID() const { return id; }
  eNation GetNation() const { return nation; }
  const std::string& GetDestFleetID() const { return destFleetID; }
  const std::vector<sShip>& GetShipsList() const { return ships; }
  std::string GetMyName() const;
  bool IsPlayerFleet() const { return nation == eNation::player; }
  bool IsEnemy() const;
  bool IsHidden() const { return state == eFleetState::hidden; }
  bool IsKnown() const { return state == eFleetState::known; }
  eFleetType GetFleetType() const {
    return state == eFleetState::unknown ? eFleetType::uninspected : GetFleetRealType();
  }
  eFleetType GetFleetRealType() const;
  bool CanFly() const;
  int GetSize() const;
  bool IsAlive() const { return GetSize() > 0; }
  bool IsFull() const;  // it takes no further entry
  bool HasShip(eShip ship) const;
  bool HasHangar() const;
  bool HasFuelShip() const;
  bool HasShipyard() const;
  bool IsMoving();
  engine::Vec3 GetPosition();
  float DistanceTo(engine::Vec3 pos);
  std::string GetSpaceLocationID(bool current);  // false: where it is once it has arrived
  bool IsNearFleet(Fleet& fleet);
  bool DoesReachedDestination();
  int GetTimeToDestignation();
  engine::Vec3 GetPositionInTime(float deltaTime, int iteration);
  bool IsSpawnedInCurrentLocation() const { return !squadrons.empty(); }
  bool HasChangedSides() const;  // since the present flight began, in which its ships stay on their old one

  void AddShips(eShip type, int count, int model);  // a negative model: a random look
  void SetExtraData(int c, int s, const std::string& n);
  void SetName(const std::string& n) { nameID = n; }
  void SetNation(eNation n) { nation = n; }
  void Hide() { state = eFleetState::hidden; }
  void FlyToFleet(const std::string& fID);
  void Move(float deltaTime);
  void Delete() { ships.clear(); }
  void DestroyShips();

  std::vector<engine::Ref<Squadron>> GenerateSquadrons(engine::Vec3 pos);
  void UpdateShipsFromSquadrons();
  void RemoveEmptyShips();

  std::string GetSaveString() const;
  void LoadFromString(std::string_view str);

 private:
  void StartAt(const StarSystem& ss, const std::string& start, bool isLocation);
  void CalculateSpeed();
  Squadron& AddPlanes(engine::Vec3 place, engine::SceneObject* prefab, int count);
  Squadron& AddSquadron(engine::Vec3 place, engine::SceneObject* prefab, engine::Vec3 spread, int count);
};

}  // namespace game
