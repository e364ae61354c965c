/*
 * Each frame a gun either follows the player's view or works on its own target, and about once a
 * second it looks for a target if it has no living one. Attacking checks the reach, fires if the
 * barrel already bears, and then turns further. Both ways of aiming share TurnTowards and the
 * elevation kept there. In the base the gun is switched off.
 */
#include "combat/targeting/CannonAI.h"

#include "base/Random.h"
#include "combat/hulls/HullManager.h"
#include "flight/pilot/PlaneCamera.h"
#include "flight/pilot/PlaneSteering.h"
#include "scene/Time.h"
#include "state/player/Player.h"
#include "state/player/Skills.h"

namespace game {

namespace {

using engine::Time;
using engine::Vec3;

constexpr double FIND_TARGET_TIME = 1.1;
constexpr float kTurretReach = 500;
constexpr double kSecondsBetweenLaunches = 3;
constexpr int kLevelOfPerfectAim = 20;
// How well the barrel must bear, as cosines.
constexpr float kFixedGunBears = 0.8f, kLauncherBears = 0.72f, kGunBears = 0.92f;

}  // namespace

BEHAVIOUR_TABLE(CannonAI) {
  table.Fields<&CannonAI::turret, &CannonAI::barrel, &CannonAI::cannon, &CannonAI::rSpeed, &CannonAI::maxElevation,
               &CannonAI::airTargets, &CannonAI::groundTargets, &CannonAI::moveBarrel, &CannonAI::frontOnly>();
}

void CannonAI::OnCreate() {
  hull = Hull::Get(&Object());
  if (!turret) turret = Object();
  if (!cannon) cannon = Object().Get<Cannon>();
  // The random delay keeps guns created together from all searching in the same frame.
  findTargetTime = Time::Now() + engine::Random::Float(3, 5);
}

void CannonAI::OnStart() {
  if (Player::IsInBase()) return SetEnabled(false);
  Run(LearnAccuracy());
}

engine::Routine CannonAI::LearnAccuracy() {
  co_await engine::NextFrame();
  // This is the radius of the error around the target: 15 units at level 5, and none from level 20
  // on.
  accuracy = float(std::max(0, kLevelOfPerfectAim - Skills::GetLevel()));
}

bool CannonAI::IsControlledByPlayer() const {
  return PlaneSteering::IsAICannonControlledByPlayer(cannon.Get());
}

void CannonAI::OnFrame() {
  // A gun that moves needs its barrel, as TurnTowards uses it unchecked; a fixed one does without.
  if (!hull || !hull->IsAlive() || !cannon || !turret || (moveBarrel && !barrel)) return;
  if (IsControlledByPlayer()) {
    // When the player hands the gun back, it starts with a fresh search.
    target = nullptr;
    AimToPlayerTarget();
  } else if (target) {
    AttackTarget();
  }
  if (Time::Now() > findTargetTime) FindTarget();
}

void CannonAI::FindTarget() {
  findTargetTime = Time::Now() + FIND_TARGET_TIME;
  // A living target is kept even if another comes nearer; AttackTarget drops it once it is out of
  // reach.
  if ((target && target->IsAlive()) || IsControlledByPlayer()) return;
  if (airTargets && groundTargets) {
    target = HullManager::GetNearestEnemyHull(hull.Get());
  } else if (airTargets) {
    target = HullManager::GetNearestEnemyAirHull(hull.Get());
  } else if (groundTargets) {
    target = HullManager::GetNearestEnemyGroundHull(hull.Get());
  }
}

void CannonAI::AttackTarget() {
  // A fixed gun has nothing to do until it can shoot, but a moving one goes on turning meanwhile.
  if (!moveBarrel && !cannon->CanShoot()) return;
  const Vec3 way = target->Place().Position() - turret->Place().Position();
  if (!CanReach(way)) {
    target = nullptr;
    return;
  }
  const Vec3 dir = engine::Normalized(way);
  FireIfItBears(glm::dot(dir, barrel ? barrel->Place().Forward() : cannon->GetBarrelForwardVector()));
  if (moveBarrel) TurnTowards(dir, rSpeed, 1);
}

bool CannonAI::CanReach(Vec3 way) const {
  // Whatever lies below the plane on which the turret stands is out of reach.
  if (glm::dot(way, turret->Place().Up()) < 0) return false;
  if (frontOnly && glm::dot(way, Place().Forward()) < 0) return false;
  return glm::length(way) <= kTurretReach;
}

void CannonAI::FireIfItBears(float bearing) {
  const Vec3 at = target->Place().Position();
  if (moveBarrel && cannon->IsLauncher()) {
    if (bearing <= kLauncherBears || Time::Now() <= lastLaunchTime) return;
    lastLaunchTime = Time::Now() + kSecondsBetweenLaunches;
    // The launcher is told its target before the shot, and it gets the exact place without
    // scatter.
    cannon->SetTarget(&target->Object());
    cannon->Shoot(at);
  } else if (bearing > (moveBarrel ? kGunBears : kFixedGunBears)) {
    // A moving gun waits until it bears within about 23 degrees; a fixed one, which cannot improve
    // its aim, fires within 37.
    cannon->Shoot(at + engine::Random::InUnitSphere() * accuracy);
  }
}

void CannonAI::AimToPlayerTarget() {
  constexpr float kSightAhead = 20, kFaster = 5;
  if (!moveBarrel || !PlaneCamera::t) return;
  const Vec3 sight = barrel->Place().Position() + PlaneCamera::t->Place().Forward() * kSightAhead;
  // Under the player's hand the barrel may sink as far as it can rise, and it turns five times as
  // fast.
  TurnTowards(engine::Normalized(sight - turret->Place().Position()), rSpeed * kFaster, maxElevation);
}

void CannonAI::TurnTowards(Vec3 dir, float degreesPerSecond, float deepest) {
  const float step = degreesPerSecond * Time::Delta();
  // The turn slows as the gun lines up, since the product is the sine of the angle left: with a
  // speed of 40 and 30 degrees to go it makes 20 degrees a second.
  turret->Place().RotateLocally({0, step * glm::dot(dir, turret->Place().Right()), 0});
  engine::Transform& guns = barrel->Place();
  // Negative values raise the barrel. With a maxElevation of 60, AttackTarget allows -60 to 1, so
  // on its own the gun hardly points down.
  elevation = std::clamp(elevation - step * glm::dot(dir, guns.Up()), -maxElevation, deepest);
  const Vec3 angles = guns.LocalEuler();
  guns.SetLocalEuler({elevation, angles.y, angles.z});
}

}  // namespace game
