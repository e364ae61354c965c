// Lets a hull count the hit points of its turrets and engines as its own, and lose them with these.
#pragma once

#include "combat/hulls/Hull.h"

namespace game {

class RelayDamageCatcher : public engine::Behaviour {
  BEHAVIOUR(RelayDamageCatcher, Behaviour)

 public:
  void Register(int addHP);
  void Hit(int damage);

 private:
  engine::Ref<Hull> hull;
};

}  // namespace game
