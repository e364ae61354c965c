/*
 * Two clocks drive the ship: a routine reviews the target every few seconds, and the frame step
 * turns that target into stick, throttle and triggers on the ShipInputInterface. SetTarget is
 * where the target changes, so the attackers that a hull lists stay in step with it. The frame
 * step tries its manoeuvres in order of urgency and stops at the first that applies. The state of
 * an attack outlives the frame and also a change of target.
 */
#include "combat/targeting/AIPilot.h"

#include "base/Random.h"
#include "combat/hulls/HullManager.h"
#include "combat/targeting/AimComputer.h"
#include "economy/stations/StationBuilder_G.h"
#include "flight/ship/PlaneBody.h"
#include "flight/ship/ShipInputInterface.h"
#include "mission/sound/Radio.h"
#include "scene/Time.h"
#include "scenery/ground/Location.h"
#include "state/player/Player.h"

namespace game {

namespace {

using engine::Random;
using engine::Time;
using engine::Vec2;
using engine::Vec3;

constexpr float kHomeZ = 10000;                  // PlayerSquadron::IsJumpedOut knows a ship by it
constexpr float kBattleRadius = 2000;            // from the upright axis through the origin
constexpr float kDamageToLeave = 0.85f;          // share of the hit points
constexpr double kLongestChase = 45;             // seconds
constexpr float kEnemyScatter = 20;              // radius of its error
// With 60 frames a second and a window of two seconds, 120 values are summed, so 40 means that the
// target stood on average a third of the distance to one side, about 19 degrees off the nose.
constexpr float CircleFlightThreshold = 40;      // of the sum over 60 frames a second
constexpr double CircleFlightTimeThreshold = 2;  // seconds

// The numbers of an attack, by the kind of its target.
struct AttackRun {
  float fireRange;
  float fireCone;               // cosine of the angle between nose and target
  double firePause;             // seconds
  float breakAwayAt, returnAt;  // distances
};
// The cones are about 16 degrees for ground targets and 18 in the air. The distance for returning
// lies well beyond that for breaking away, or the ship would waver between the two states.
constexpr AttackRun kAtGround{450, 0.96f, 0.22, 100, 700}, kInAir{350, 0.95f, 0.2, 40, 150};
constexpr float kCirclingRange = 400;

// Not one that has flown home, nor what is left on a wreck.
bool IsInBattle(const Hull& hull) {
  return hull.IsAlive() && hull.Object().IsActiveInHierarchy() && hull.party != eParty::none;
}

}  // namespace

BEHAVIOUR_TABLE(AIPilot) {
  table.Fields<&AIPilot::type, &AIPilot::plane, &AIPilot::flyUp, &AIPilot::attackFighters, &AIPilot::attackCapitalShips,
               &AIPilot::useProjectiles>();
  table.Operation<&AIPilot::WasHit>("WasHit");
  table.Operation<&AIPilot::EvadeNow>("EvadeNow");
  table.Operation<&AIPilot::SetPlayerTeam>("SetPlayerTeam");
}

void AIPilot::OnCreate() {
  if (!plane) plane = Object().Get<PlaneBody>();
  hull = Hull::Get(&Object());
  if (type == eAI::fighter) attackFighters = true;
  Run(ChooseTargets());
  // With the second that StepCheckGround adds, the first look at the ground comes 1.5 to 3 seconds
  // after creation, and ships made together do not all look in the same frame.
  lastCheckGroundTime = Time::Now() + Random::Float(0.5f, 2);
}

void AIPilot::OnStart() {
  sii = Object().Get<ShipInputInterface>();
  if (Player::IsInBase()) SetEnabled(false);
  // This overrides the fields set for the ship. A capital ship still picks no target, since
  // ReviewTarget lets just fighters and corvettes hunt.
  if (hull && hull->party == eParty::enemy) useProjectiles = attackFighters = attackCapitalShips = true;
}

bool AIPilot::IsInCommand() const {
  // Before OnStart has fetched sii this is false, so nothing steers until then.
  return sii && sii->controlledBy == ShipInputInterface::eContolledBy::ai;
}
bool AIPilot::IsEvading() const {
  return evasiveTime > Time::Now();
}
float AIPilot::Pitch() const {
  return plane->GetPitch();
}
bool AIPilot::CanBePlayedByPlayer(bool checkDist) const {
  return !checkDist || Place().Position().z < kHomeZ;
}

// --- Targets.

void AIPilot::SetTarget(Hull* h) {
  if (target) target->RemoveAttacker(*this);
  target = h;
  targetPlane = h ? h->Object().Get<PlaneBody>() : nullptr;
  if (!h) return;
  h->AddAttacker(*this);
  setTargetTime = Time::Now();
  circleFlightSum = 0;
  circleFlightTime = Time::Now() + CircleFlightTimeThreshold;
}

engine::Routine AIPilot::ChooseTargets() {
  // The random wait spreads the searches of ships that were created together.
  co_await engine::Seconds(Random::Float(2, 7));
  while (hull && hull->IsAlive()) {
    ReviewTarget();
    for (int second = 0; second < 3; ++second) {
      co_await engine::Seconds(1);
      // A lost target is noticed within about a second, but replaced at the next review. If it
      // falls in the first second of a round, the ship flies without one for two more.
      if (target && !IsInBattle(*target)) SetTarget(nullptr);
    }
  }
  SetTarget(nullptr);
}

void AIPilot::ReviewTarget() {
  // A chase that took too long ends without a successor in this call, so the next target comes a
  // review later.
  if (!IsInCommand() || (target && Time::Now() - setTargetTime > kLongestChase)) return SetTarget(nullptr);
  const bool hunts = (type == eAI::fighter || type == eAI::corvette) && (attackFighters || attackCapitalShips);
  if (!target && hunts) SetTarget(HullManager::GetEnemyHullForAI(hull.Get(), attackFighters, attackCapitalShips));
}

// --- What happens to it.

void AIPilot::WasHit() {
  if (type == eAI::capitalShip || !IsInCommand() || !hull) return;
  if (hull->party == eParty::friend_ && hull->GetDamage() > kDamageToLeave) {
    Radio::Message(eRadio::Squadron_Flying_Away, plane ? plane->GetPlaneNameShort() : "");
    FlyHome();
  }
  // Evasion is renewed when no more than a second of it is left. Otherwise each hit of a burst
  // would reverse the turn and the ship would hardly leave its line.
  if (type == eAI::fighter && evasiveTime <= Time::Now() + 1) EvadeNow();
}

// The new turn goes against the present one. For a ship that attacks fighters the stick jumps
// across at once, say from 0.5 to -0.4, instead of creeping through the middle.
void AIPilot::EvadeNow() {
  evasiveDir = myJoystick.x > 0 ? -1 : 1;
  evasiveTime = Time::Now() + Random::Float(1.8f, 2.7f);
  if (attackFighters) myJoystick.x *= -0.8f;
}

void AIPilot::FlyHome() {
  if (hull) {
    hull->immune = true;
    for (const Hull* part : hull->Object().GetAllBelow<Hull>()) HullManager::Remove(*part);  // its turrets, too
    hull->Object().SetActive(false);
    // CanBePlayedByPlayer reads this z as the sign that the ship has gone, so the place must not
    // be below kHomeZ.
    hull->Place().SetPosition({0, 0, kHomeZ});
  }
  engine::SceneObject::Destroy(this);
}

// --- Flying.

void AIPilot::SetJoystick(Vec2 j) {
  const float rate = flyUp ? 5.0f : IsEvading() ? 2.0f : 1.0f;
  // The step shrinks with the gap, and a gap above 1 counts as 1. At rate 1 the stick covers about
  // 63 percent of a gap of 1 in a second; at rate 5 it does so in a fifth of one.
  myJoystick += glm::clamp(j - myJoystick, -1.0f, 1.0f) * Time::Delta() * rate;
  if (sii) sii->joystick = myJoystick;
}

void AIPilot::OnFrame() {
  // This runs ahead of the checks below, so a capital ship keeps its height whoever has the
  // controls.
  StepCheckGround();
  // Past this line plane, hull and sii are set, and the methods for turning back and attacking use
  // them without asking again.
  if (!plane || !hull || !hull->IsAlive() || !IsInCommand()) return;
  if (CheckBack() || CheckMinH()) return;
  if (IsEvading()) return SetJoystick({float(evasiveDir), plane->LevellingStick()});
  if (target && type != eAI::capitalShip) return Attack();
  // Three seconds after a turn has ended the next begins. The stick has by then sunk to some 5
  // percent but kept its sign, so EvadeNow normally picks the other side.
  if (!attackFighters && !attackCapitalShips && evasiveTime < Time::Now() - 3) EvadeNow();  // so it weaves
  // A pitch of 15 gives a stick of -0.3, which raises the nose towards level.
  SetJoystick({0, -0.3f * Pitch() / 15});
}

// The height to keep only ever rises. Over ground at 150 it becomes 350, and a ship at 300 is
// lifted to it in about five seconds, apart from what its stick does.
void AIPilot::StepCheckGround() {
  constexpr float kClimb = 10, kLookAhead = 500, kClearance = 200;
  if (type != eAI::capitalShip || !plane || !Location::HasTerrain()) return;
  if (Place().Position().y < minAlt) Place().Move(engine::kUp * kClimb * Time::Delta());
  if (lastCheckGroundTime + 1 > Time::Now()) return;
  lastCheckGroundTime = Time::Now();
  minAlt = std::max(minAlt, plane->GetGroundH(kLookAhead) + kClearance);
}

bool AIPilot::CheckBack() {
  const Vec3 fromCentre = Place().Position() * Vec3(1, 0, 1);
  if (glm::length(fromCentre) < kBattleRadius) return false;
  const Vec3 outward = glm::normalize(fromCentre);
  // A heading within about 37 degrees of the way to the centre is good enough, and the ship may
  // evade or attack again although it is still outside.
  if (glm::dot(Place().Forward(), -outward) > 0.8f) return false;
  SetJoystick({glm::dot(Place().Right(), outward) > 0 ? 0.7f : -0.7f, plane->LevellingStick()});
  sii->trottle = 0.7f;
  // Were the target kept, the chase could lead straight out again.
  SetTarget(nullptr);
  return true;
}

bool AIPilot::CheckMinH() {
  constexpr float kPullUpBelow = 80, kLowest = 50;
  const Vec3 at = Place().Position();
  if (at.y >= kPullUpBelow || !(Location::HasTerrain() || StationBuilder_G::Exist())) return false;
  SetJoystick({0, -1});
  // The stick takes time to act, so below 50 the ship is set back to that height at once.
  if (at.y < kLowest) Place().SetPosition({at.x, kLowest, at.z});
  return true;
}

// --- Attacking. The stick turns left for x > 0 and lowers the nose for y > 0: (-side, -lift) leads to the target.

void AIPilot::Attack() {
  const Vec3 way = target->Place().Position() - Place().Position();
  const Vec3 local = Place().DirectionFromWorld(engine::Normalized(way));
  const Bearing to{glm::length(way), local.x, local.y, local.z};
  // For a target straight behind, side is close to 0 and steering by it would barely turn the
  // ship, hence the full stick. While breaking away, a target behind is what is wanted, so this is
  // left to the attack state.
  if (to.ahead < 0 && state == State::attack) return SetJoystick({to.side < 0 ? 1.0f : -1.0f, Pitch() / -45});
  if (target->IsOnGround()) return AttackGroundTarget(to);
  AttackAirTarget(to);
}

void AIPilot::AttackGroundTarget(const Bearing& to) {
  if (to.distance < kAtGround.fireRange && to.ahead > kAtGround.fireCone && Time::Now() > lastShootTime) {
    lastShootTime = Time::Now() + kAtGround.firePause;
    Shoot(target->Center());
  }
  if (state == State::attack) {
    SetJoystick({-to.side, -to.lift});
    sii->trottle = 0.7f;
    if (to.distance < kAtGround.breakAwayAt) state = State::breakAway;
  } else {
    // The nose goes up whether the target lies above or below, so breaking away does not lead into
    // the ground.
    SetJoystick({to.side, -std::abs(to.lift)});
    sii->trottle = 1.3f;
    if (to.distance > kAtGround.returnAt) state = State::attack;
  }
}

void AIPilot::AttackAirTarget(const Bearing& to) {
  if (state == State::attack) return RunAt(to);
  SetJoystick({to.side, -to.lift});
  if (state == State::circleBreak) {
    // IsCircleFlight had set this time two seconds ahead when it found the circling, so the break
    // lasts three seconds in all.
    if (Time::Now() - circleFlightTime > 1) state = State::attack;
  } else {
    sii->trottle = 1.3f;
    if (to.distance > kInAir.returnAt) state = State::attack;
  }
}

void AIPilot::RunAt(const Bearing& to) {
  if (to.distance < kInAir.fireRange && to.ahead > kInAir.fireCone && Time::Now() > lastShootTime) {
    lastShootTime = Time::Now() + kInAir.firePause;
    Shoot(AimPoint(to.distance));
    sii->trottle = 0.8f;
  }
  const bool near = to.distance < kCirclingRange;
  // Left and right cancel out, so the sum grows when the target stays on one side. The factor 60
  // makes it independent of the frame rate.
  circleFlightSum = near ? circleFlightSum - to.side * Time::Delta() * 60 : 0;
  // Behind a small ship on nearly the same course, within about 37 degrees, it stays close instead
  // of breaking away.
  const bool onItsTail = target->IsSmallShip() && glm::dot(target->Place().Forward(), Place().Forward()) >= 0.8f;
  // The order matters: asking IsCircleFlight may close the window and clear the sum, so it is
  // asked just while near.
  if (near && IsCircleFlight()) {
    state = State::circleBreak;
  } else if (to.distance < kInAir.breakAwayAt && !onItsTail) {
    state = State::breakAway;
  } else {
    // Enemies use half the stick and so follow a turning target less tightly.
    SetJoystick(Vec2(-to.side, -to.lift) * (hull->party == eParty::enemy ? 0.5f : 1.0f));
  }
}

// Friends lead their target; enemies do not, and scatter.
Vec3 AIPilot::AimPoint(float distance) const {
  const Vec3 at = target->Place().Position();
  if (hull->party == eParty::enemy) return at + Random::InUnitSphere() * kEnemyScatter;
  if (hull->party != eParty::friend_ || !targetPlane) return at;
  // At a distance of 260 a bolt flies 0.2 seconds, so a target with speed 100 is led by 20 units.
  return at + target->Place().Forward() * (distance / AimComputer::kBoltSpeed) * targetPlane->speed;
}

// This is no plain question: once the window has ended, the call opens the next one and sets the
// sum to 0. Within the window the answer is false.
bool AIPilot::IsCircleFlight() {
  if (Time::Now() <= circleFlightTime) return false;
  circleFlightTime = Time::Now() + CircleFlightTimeThreshold;
  return std::abs(std::exchange(circleFlightSum, 0.0f)) > CircleFlightThreshold;
}

void AIPilot::Shoot(Vec3 aimPos) {
  if (!sii) return;
  sii->firePlasma = sii->fireIon = true;
  if (useProjectiles) sii->fireGun = sii->fireRocket = true;
  sii->firePos = aimPos;
}

}  // namespace game
