// The charge of a ship's shield. While it lasts, the bubble takes every shot that damages shields; the one that empties
// it is absorbed whole. The shield comes up again once it is more than half charged. In an atmosphere it does nothing.
#pragma once

#include "combat/hulls/Hull.h"

namespace game {

class EnergyShieldGenerator : public engine::Behaviour {
  BEHAVIOUR(EnergyShieldGenerator, Behaviour)

 public:
  void Hit(int damage);
  void ActivateShield();
  void DeactivateShield();
  void RepairShield();

  bool IsOn() const { return on; }
  float GetPercentF() const { return maxCapacity ? float(capacity) / float(maxCapacity) : 0; }  // 1: full
  float GetShieldForRadar() const;
  float GetShieldForCrosshair() const { return on ? GetPercentF() : 0; }
  Hull* GetHull() const { return hull.Get(); }  // none in its first three frames

  void OnStart() override;
  void OnDisable() override;
  void OnDestroy() override;

  engine::Ref<engine::SceneObject> shieldObject;  // the bubble
  int maxCapacity = 150;                          // 0: no shield
  int regeneration = 1;                           // charge a second
  int capacity = 0;

 private:
  engine::Routine Work();
  void Recharge();

  bool on = false;
  engine::Ref<Hull> hull;
  int rechargeVal = 0;  // tenths of a charge, carried to the next second
};

}  // namespace game
