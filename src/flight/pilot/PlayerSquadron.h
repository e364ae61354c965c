// The player's ships in the flight scene, and the one of them that the player flies. The scene's component empties the
// roster when it is created.
#pragma once

#include <vector>

#include "flight/ship/PlaneBody.h"

namespace game {

class EnergyShieldGenerator;

class PlayerSquadron : public engine::Behaviour {
  BEHAVIOUR(PlayerSquadron, Behaviour)

 public:
  // Of the ship that is flown; none once it is gone.
  static PlaneBody* GetPlaneBody() { return plane.Get(); }
  static Hull* GetPlayerShipHull() { return playerShipHull.Get(); }
  static EnergyShieldGenerator* GetEnergyShieldGenerator() { return energyShieldGenerator.Get(); }
  static engine::Vec3 Pos();

  // A slot for each ship that the player owns; some may be empty.
  static const std::vector<engine::Ref<PlaneBody>>& GetPlanes() { return planes; }
  static PlaneBody* GetBodyOf(const PlayerShip& record);  // while it flies; at the next jump the record follows it
  static void AddPlane(PlaneBody& p);
  static void SetPlane(PlaneBody& p);  // the player takes it over; after its first frame
  static void SelectNextShip();
  static PlaneBody* GetNextShip();

  static bool IsJumpedOut(const engine::SceneObject& node);
  static bool IsPlayer(const Hull* h);  // of any ship of the roster
  static bool IsCurrentPlayerShip(const Hull* h);
  static int GetShipsCount();
  static int GetShipsCount(std::string& text);  // "3", or "2/3" when one has jumped out

  static int GetMaxDamagePercent();
  static void DestroyPlayerShip();
  static void DamageAllFlyingShips(int damagePercent);
  static void RandomDamageAllFlyingShips();
  static void SaveAmmoAndHP();  // into the records of the player's ships

  void OnCreate() override;
  void OnDestroy() override;

 private:
  static void MovePlaneToSavePosition(PlaneBody& ship);

  static inline engine::Ref<PlaneBody> plane;
  static inline engine::Ref<Hull> playerShipHull;
  static inline engine::Ref<EnergyShieldGenerator> energyShieldGenerator;
  static inline bool missionStart = true;  // no ship was taken over yet
  static inline std::vector<engine::Ref<PlaneBody>> planes;
};

}  // namespace game
