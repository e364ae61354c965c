// When this turret or engine is destroyed, the ship above it loses its hit points, and an eighth of the overkill.
#pragma once

#include "combat/hulls/RelayDamageCatcher.h"

namespace game {

class RelayDamage : public engine::Behaviour {
  BEHAVIOUR(RelayDamage, Behaviour)

 public:
  void Destroy();
  void OnStart() override;

 private:
  engine::Ref<Hull> hull;
  int maxHP = 0;  // what it gave to the ship
  engine::Ref<RelayDamageCatcher> catcher;
};

}  // namespace game
