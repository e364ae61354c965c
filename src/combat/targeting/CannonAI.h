// The gunner of a turret: picks the nearest enemy, turns towards it and fires when the barrel bears. It does not lead
// its target, and aims the better the higher the level of the player is. A rear turret of the flown ship follows the
// camera while the player mans it.
#pragma once

#include "combat/hulls/Hull.h"
#include "combat/weapons/Cannon.h"

namespace game {

class CannonAI : public engine::Behaviour {
  BEHAVIOUR(CannonAI, Behaviour)

 public:
  bool IsControlledByPlayer() const;
  static float ClampAngle(float a) { return a > 180 ? a - 360 : a; }

  void OnCreate() override;
  void OnStart() override;
  void OnFrame() override;

  engine::Ref<engine::SceneObject> turret;  // turns about its up axis; this object unless it is set
  engine::Ref<engine::SceneObject> barrel;  // rises and sinks
  engine::Ref<Cannon> cannon;               // the one on this object unless it is set
  engine::Ref<Hull> target;
  float rSpeed = 180;       // degrees a second at most
  float maxElevation = 45;  // degrees
  bool airTargets = true;
  bool groundTargets = true;
  bool moveBarrel = true;  // false: a fixed weapon, which fires when something crosses its line
  bool frontOnly = false;
  float accuracy = 15;  // radius of its error

 private:
  engine::Routine LearnAccuracy();
  void FindTarget();
  void AttackTarget();
  bool CanReach(engine::Vec3 way) const;
  void FireIfItBears(float bearing);
  void AimToPlayerTarget();
  void TurnTowards(engine::Vec3 dir, float degreesPerSecond, float deepest);

  float elevation = 0;  // degrees; below 0 the barrel is raised
  engine::Ref<Hull> hull;
  double findTargetTime = 0;
  double lastLaunchTime = 0;  // no missile is launched before it
};

}  // namespace game
