// One gun or launcher of a ship or a turret. Energy weapons spend a charge that comes back while they rest; guns and
// launchers spend ammunition that has to be bought.
//
// Below a gun stand one "_Barrel", from which shots leave and which is shown for a moment after each, and up to four
// "_Muzzle" with the flashes. Below a launcher stand its rails, each named "_Slot".
#pragma once

#include <vector>

#include "combat/weapons/CannonKind.h"
#include "combat/weapons/eMissile.h"
#include "graphics/Material.h"
#include "scene/Behaviour.h"

namespace game {

class Hull;

class Cannon : public engine::Behaviour {
  BEHAVIOUR(Cannon, Behaviour)

 public:
  // Tries a shot at that point of the world, and tells when the next one is possible.
  double ShootReturnTime(engine::Vec3 vTarget);
  bool Shoot(engine::Vec3 vTarget);  // false: it is too early
  bool ShootBack(engine::Vec3 vTarget, bool aim);
  double LaunchRocket(engine::Vec3 targetPos);            // along its rail, wherever the target is
  void SetTarget(engine::SceneObject* t) { target = t; }  // of the next missile
  bool CanShoot() const;

  int GetAmmo() const { return ammo; }
  float GetAmmoPercentF() const { return maxAmmo ? float(ammo) / float(maxAmmo) : 0; }  // 1: full
  float GetTemperature() const { return maxAmmo ? 1 - GetAmmoPercentF() : 0; }          // 1: overheated
  void Reload() { ammo = maxAmmo; }
  void Unload() { ammo = 0; }
  void SetMissingAmmo(int i) { ammo = i < 0 ? maxAmmo : std::max(0, maxAmmo - i); }
  int GetMissingAmmo() const { return IsEnergetic() ? 0 : MissingAmmo(); }  // as it is saved and billed
  int MissingAmmo() const;                                                  // counts the charge of a laser, too
  bool NeedReload() const { return MissingAmmo() > 0; }
  void SetShootTime(int i);  // seconds of fire until it is too hot
  int GetShootingTime() const;

  float GetShootDelay() const;
  bool IsEnergetic() const;
  bool IsKinetic() const;
  bool IsLauncher() const;
  eMissile GetMissileType() const { return missileType; }
  void SetMissileType(eMissile t);
  int GetBarrelsCount() const { return IsLauncher() ? 1 : int(mOffsets.size()); }
  Hull* GetHull() const;
  engine::Vec3 GetBarrelForwardVector() const;
  void ParentBarrel(engine::SceneObject* t);
  void NoAmmoRadio() const;

  void OnCreate() override;
  void OnEnable() override;
  void OnStart() override;
  void OnFrame() override;

  eCannonType cannonType = eCannonType::plasmaGun;
  eMissile missileType = eMissile::none;
  bool backCannon = false;
  float shootDelay = 0.2f;  // seconds; fixed by the type
  int maxAmmo = 12;         // of energy weapons: shots from cold to overheated
  int overHeatTimeSec = 5;
  int ammo = 8;  // a volley uses every barrel, so it can end below 0
  double nextShootTime = 0;
  int activeBarrelsCount = 1;

 private:
  void SetUpBarrels();
  void BuildDummies();
  void FireVolley(engine::Vec3 vTarget);
  const engine::SceneObject& TakeRail();
  void Recharge();

  engine::Ref<engine::SceneObject> missileCreatePos;  // "_Barrel"
  std::vector<engine::MaterialPtr> muzzleMats;
  std::vector<engine::Vec3> mOffsets;  // of the muzzles from the line of fire
  engine::Ref<Hull> hull;
  engine::Ref<engine::SceneObject> target;
  double rechargeTime = 0;
  double hideBarrelTime = 0;  // 0: no flash is shown
  bool rechargeable = false;
  bool blockRecharge = false;
  bool usePowerConfig = false;
  std::vector<engine::Ref<engine::SceneObject>> ammoSlots, dummies;  // the rails, and the missiles seen on them
  int rechargeVal = 0;                                               // tenths of a charge, carried to the next tick
};

}  // namespace game
