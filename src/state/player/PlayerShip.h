// One ship that the player owns, as it is kept while it is no body in a scene: model, station, upgrades, paint, damage,
// missing fuel and ammunition, cargo and mounted weapons.
#pragma once

#include <array>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "scene/Ref.h"
#include "universe/ships/eShip.h"

namespace engine {
class SceneObject;
}

namespace game {

class ApplyColors;
class PlaneBody;
class PlaneColorSetup;

// The upgradeable values of a ship.
NAMED_ENUM(eShipParam, HP, shield, cargo, fuel, speed_battle, speed_turn, boost, shootTime, ion, num)

class PlayerShip {
 public:
  eShip shipID = eShip::P_interceptor_A;
  std::string dockFleetID;  // "" while it travels with the player
  std::string name;
  std::string nameShort;
  std::optional<std::array<int, size_t(eShipParam::num)>> upgrades;  // levels 0 to 3
  std::shared_ptr<PlaneColorSetup> colorSetup;                       // none: the model's own colours
  int state = 1;                                                     // 1: flies with the player, 0: parked
  int HP = 0;
  int missingFuel = 0;
  // For each cannon of the ship's body; none for a ship that never flew.
  std::optional<std::vector<int>> missingAmmo;
  std::optional<std::vector<int>> missileType;
  std::string cargoSaveString;
  std::string hardPointSaveString;
  engine::Ref<ApplyColors> applyColors;  // what shows this ship's paint in the hangar

  engine::SceneObject* GetPrefab() const;
  std::string GetPrefabID() const;
  std::string GetPlaneName() const;
  static std::string GetName(const std::string& prefabID);

  bool CanFly() const { return state == 1; }
  bool IsReadyToFly() const { return CanFly(); }
  void Jump() { dockFleetID.clear(); }
  void DockToFleet(const std::string& fID) { dockFleetID = fID; }
  void ChangeState();  // parks it where the player is docked, or takes it along

  void InitUpgrades() { upgrades.emplace(); }
  int GetUpgrade(eShipParam i) const { return upgrades ? (*upgrades)[size_t(i)] : 0; }
  void AddUpgrade(eShipParam i);
  bool CanUpgrade(eShipParam i) const;

  void InitHP();
  int GetMaxHP() const;
  bool IsDamaged() const { return HP < GetMaxHP(); }
  bool FinishRepair();  // false when nothing was broken
  int GetRepairCost() const;
  void ReloadAll();
  int GetFullReloadPrice() const;
  bool NeedReload() const;
  bool NeedRefuel() const { return missingFuel > 50; }

  void Save_Ammo_HP_Hardpoints(const PlaneBody& pb);
  void ApplyDataToPlaneBody(PlaneBody& pb) const;
  void FixCargoSaveString();

  std::string GetSaveString() const;
  void LoadFromString(std::string_view s);

 private:
  static inline std::string cachedPrefabID;  // whose name was asked for last
  static inline engine::Ref<engine::SceneObject> cachedPrefab;
};

}  // namespace game
