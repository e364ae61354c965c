// Splits its missile into a fan of smaller ones, some time after the launch.
#pragma once

#include "combat/weapons/Missile.h"

namespace game {

class ClusterMissile : public engine::Behaviour {
  BEHAVIOUR(ClusterMissile, Behaviour)

 public:
  void OnStart() override { missile = Object().Get<Missile>(); }
  void OnEnable() override;
  void OnFrame() override;

  eMissile warhead = eMissile::small_missile_auto_aim;
  int num = 6;
  float splitTime = 1;  // seconds

 private:
  void Split();

  engine::Ref<Missile> missile;
  double time = 0;  // of the split
};

}  // namespace game
