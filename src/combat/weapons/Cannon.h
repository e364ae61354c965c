// Stand-in: one gun or launcher of a ship, with its ammunition.
#pragma once

#include "combat/weapons/eMissile.h"
#include "scene/Behaviour.h"

namespace game {

NAMED_ENUM(eCannonType, plasmaGun, ionCannon, machinegun, rocket_sm, rocket_med, torpedo, railgun, gun, laserGun, num)

class Cannon : public engine::Behaviour {
  BEHAVIOUR(Cannon, Behaviour)

 public:
  bool IsEnergetic() const;  // it recharges by itself
  int GetMissingAmmo() const { return IsEnergetic() ? 0 : maxAmmo - ammo; }
  void SetMissingAmmo(int i) { ammo = i < 0 ? maxAmmo : std::max(0, maxAmmo - i); }
  int GetMissileType() const { return int(missileType); }
  void SetMissileType(int type) { missileType = eMissile(type); }
  void SetShootTime(int i);  // seconds of fire until it is too hot
  void Reload() { ammo = maxAmmo; }
  void OnCreate() override { ammo = maxAmmo; }

  eCannonType cannonType = eCannonType::plasmaGun;
  eMissile missileType = eMissile::none;
  bool backCannon = false;
  float shootDelay = 0.2f;
  int maxAmmo = 12;
  int overHeatTimeSec = 5;
  int activeBarrelsCount = 1;
  int ammo = 12;
};

}  // namespace game
