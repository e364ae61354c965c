// Stand-in: the player's ships in the flight scene, and the one that the player controls.
#pragma once

#include <vector>

#include "flight/ship/PlaneBody.h"

namespace game {

class PlayerSquadron : public engine::Behaviour {
  BEHAVIOUR(PlayerSquadron, Behaviour)

 public:
  static PlaneBody* GetPlaneBody() { return plane.Get(); }
  static const std::vector<engine::Ref<PlaneBody>>& GetPlanes() { return planes; }
  static void AddPlane(PlaneBody& p);
  static void SetPlane(PlaneBody& p) { plane = p; }
  static int GetShipsCount();
  static int GetMaxDamagePercent();
  static void DestroyPlayerShip();
  static void DamageAllFlyingShips(int damagePercent);
  static void RandomDamageAllFlyingShips();
  static void SaveAmmoAndHP();  // into the records of the player's ships

  void OnCreate() override { planes.clear(); }

 private:
  static inline engine::Ref<PlaneBody> plane;
  static inline std::vector<engine::Ref<PlaneBody>> planes;
};

}  // namespace game
