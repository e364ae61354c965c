// Stand-in: the flight scene: what is to be fought there.
#pragma once

#include <vector>

#include "combat/squadrons/Squadron.h"
#include "universe/ships/eShip.h"

namespace game {

class Mission {
 public:
  // The squadrons of the player's enemies in the present scene.
  static inline std::vector<engine::Ref<Squadron>> enemies;
  static inline bool startFromHangar = false;

  static int GetTargetsCount();
  static bool IsAnyEnemyAlive() { return GetTargetsCount() > 0; }
  static bool AreInterceptorsPresent();
  static std::vector<eShip> GetEnemyShipsIDList();
};

}  // namespace game
