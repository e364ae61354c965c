// Flies every ship that the player does not steer, by the same stick, throttle and triggers as the player.
//
// A routine picks a target every three seconds. Each frame the first of these that applies moves the stick: return to
// the battle, pull up from the ground, evade, attack, fly level. An attack runs at the target and fires, and breaks
// away when it comes too close or the two ships only circle each other.
#pragma once

#include "combat/hulls/Hull.h"

namespace game {

class PlaneBody;
class ShipInputInterface;

NAMED_ENUM(eAI, none, fighter, corvette, capitalShip)

class AIPilot : public engine::Behaviour {
  BEHAVIOUR(AIPilot, Behaviour)

 public:
  void SetTarget(Hull* h);
  void WasHit();
  void EvadeNow();
  void FlyHome();  // out of the battle, for good
  void SetPlayerTeam() { isPlayerTeam = true; }
  bool CanBePlayedByPlayer(bool checkDist) const;  // with `checkDist`: not once it has flown home
  void Shoot(engine::Vec3 aimPos);
  void SetJoystick(engine::Vec2 j);  // moves the stick towards it
  bool IsCircleFlight();

  void OnCreate() override;
  void OnStart() override;
  void OnFrame() override;
  void OnDisable() override { SetTarget(nullptr); }

  engine::Ref<Hull> target;
  eAI type = eAI::none;
  engine::Ref<PlaneBody> plane;
  engine::Ref<Hull> hull;
  bool flyUp = false;  // a quick hand on the stick
  bool isPlayerTeam = false;
  bool attackFighters = false;
  bool attackCapitalShips = false;  // that is, their turrets and engines
  bool useProjectiles = false;      // guns and rockets too, whose ammunition costs money

 private:
  enum class State { attack, breakAway, circleBreak };
  // Where the target is: its distance, and the direction to it along the axes of this ship.
  struct Bearing {
    float distance, side, lift, ahead;
  };

  engine::Routine ChooseTargets();
  void ReviewTarget();
  bool IsInCommand() const;
  bool IsEvading() const;
  float Pitch() const;
  void StepCheckGround();
  bool CheckBack();
  bool CheckMinH();
  void Attack();
  void AttackGroundTarget(const Bearing& to);
  void AttackAirTarget(const Bearing& to);
  void RunAt(const Bearing& to);
  engine::Vec3 AimPoint(float distance) const;

  double setTargetTime = 0;
  engine::Ref<PlaneBody> targetPlane;
  State state = State::attack;
  engine::Vec2 myJoystick{0};
  double lastCheckGroundTime = 0;
  double circleFlightTime = 0;  // when the present measuring of the circling ends
  float circleFlightSum = 0;
  engine::Ref<ShipInputInterface> sii;
  float minAlt = 0;        // of a capital ship over land
  double evasiveTime = 0;  // when the evasion ends
  int evasiveDir = 1;
  double lastShootTime = 0;  // no shot before it
};

}  // namespace game
