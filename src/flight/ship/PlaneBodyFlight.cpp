// A ship's frame: steering, avoiding, turning and moving.
#include "base/Random.h"
#include "combat/hulls/Hull.h"
#include "combat/targeting/AimComputer.h"
#include "core/services/MUI_data.h"
#include "flight/pilot/PlaneCamera.h"
#include "flight/pilot/PlayerSquadron.h"
#include "flight/ship/Masks.h"
#include "flight/ship/PlaneBody.h"
#include "flight/ship/PlaneSmoke.h"
#include "mission/control/DefeatHint.h"
#include "mission/dialogue/Dialogue.h"
#include "mission/effects/FX_Effect.h"
#include "mission/sound/SoundManager.h"
#include "physics/Physics.h"
#include "scene/Time.h"
#include "scenery/forest/TreeCollision.h"
#include "state/player/Player.h"
#include "ui/common/Show.h"
#include "universe/docking/DockingTrigger.h"

namespace game {

using engine::Physics;
using engine::RayHit;
using engine::Time;

namespace {

// NextSpeed never gives less than this, so a ship that Bump has stopped leaves the wall at 20 once
// ApproachSpeed runs.
constexpr float kLeastSpeed = 20;                         // units a second
constexpr float kSteepestPitch = 70, kSteepestDive = 60;  // degrees
constexpr float kLookAheadSeconds = 2;
constexpr double kDeadFlightSeconds = 3;

// Thrust against a drag that grows with the square of the speed; they are even at the speed that the throttle asks for.
float NextSpeed(const PlaneBody& ship) {
  // With maxSpeed 100 and throttle 1, wanted is 100: at speed 50 the ship gains 100 - 25 = 75 a
  // second, at 100 nothing, and at 200 it loses 300. The test for less than 1 keeps the division
  // away from zero.
  const float wanted = ship.trottle * float(ship.maxSpeed), speed = ship.speed;
  return wanted < 1 ? kLeastSpeed : std::max(speed + Time::Delta() * (wanted - speed * speed / wanted), kLeastSpeed);
}

// An obstacle that is nearer is hit: three frames' way, but a long frame is no reason to hit what is still far away. It
// never ends before the place that the ship reaches in this frame, however much speed it gains.
float ContactDistance(const PlaneBody& ship) {
  // At 0.016 s a frame the three frames count, 0.048 s of flight; at 0.05 s it is 1.3 frames,
  // 0.065 s, instead of 0.15 s. At speed 100 that makes 4.8 and 6.5 units.
  constexpr float kFrames = 3, kLongFrames = 1.3f, kLongest = 0.06f;
  const float dt = Time::Delta();
  return std::max(ship.speed * std::min(kFrames * dt, std::max(kLongFrames * dt, kLongest)), NextSpeed(ship) * dt);
}

}  // namespace

bool PlaneBody::IsAutoAvoiding() {
  return MUI_data::Get(eCheck::autoAvoidObstacles) || Dialogue::IsVisible() || PlaneCamera::IsWatchingFall();
}

bool PlaneBody::IsFlownByPlayer() const {
  return PlayerSquadron::GetPlaneBody() == this;
}

// The order matters: the stick is read afresh, bent by the avoidance, used up by Rotate, and only
// then do speed and place change. Each early return leaves the ship where it is for this frame,
// except that Land does its own turning and moving.
void PlaneBody::OnFrame() {
  if (Player::IsInBase() || shipType == eShipType::station) return;
  // This is the velocity with which the last frame ended, as the turn and the speed change further
  // down.
  sii->vSpeed = Place().Forward() * speed;
  if (hull && hull->party == eParty::friend_) {
    ShowBoost();
    if (landing) return Land();
  }
  ReadJoystickAndTrottleFromSII();
  // Must come before Rotate, which clears the request for thrusters.
  if (sii->controlledBy == ShipInputInterface::eContolledBy::player) Trusters(sii->trusters);
  if (Time::Delta() > 0 && hull) {
    if (avoidCollisions && IsAutoAvoiding()) {
      Avoid();
    } else if (avoidCollisions && Crash()) {
      return;
    }
    CheckTrees();
  }
  // The avoidance takes over gradually: at avoidMul 0.25 three quarters of the pilot's stick
  // remain, at 1 none. The minus fits the stick's signs: a wall whose normal points to the right
  // gives a negative x, which turns right, away from it.
  if (avoidMul > 0) joystick = glm::mix(joystick, -avoidJoystick, engine::Clamp01(avoidMul));
  if (!dead) {
    Rotate();
  } else if (FallDown()) {
    return;
  }
  ApproachSpeed();
  MoveAhead();
}

void PlaneBody::ShowBoost() {
  if (!flames.engineBoost) return;
  // The throttle only creeps towards 1 after a boost, so a test against exactly 1 would keep the
  // flame burning.
  const bool isBoosting = trottle > 1.01f;
  flames.engineBoost->SetActive(isBoosting);
  // The flame grows with the throttle: 0.11 long at 1.01 and 1.1 at full boost, 2.
  if (isBoosting) flames.engineBoost->Place().SetLocalScale({1, 1, trottle - 0.9f});
}

void PlaneBody::Trusters(bool on) {
  Show(flames.trusterToRight, on && joystick.x < 0);
  Show(flames.trusterToLeft, on && joystick.x > 0);
}

// The pilot's input is not read here. Without ApproachSpeed there is no least speed either, so the
// ship slows towards a standstill, losing about its present speed per second.
void PlaneBody::Land() {
  speed -= speed * Time::Delta();
  joystick = {0, LevellingStick()};
  Rotate();
  MoveAhead();
}

void PlaneBody::ReadJoystickAndTrottleFromSII() {
  joystick = sii->joystick;
  // Positive pitch is nose down. Beyond the limits the pilot can't steepen the dive or climb but
  // can still level out; the avoidance is mixed in later and is held only by the clamp in Rotate.
  if ((pitch > kSteepestDive && joystick.y > 0) || (pitch < -climbAngle && joystick.y < 0)) joystick.y = 0;
  // Taking the throttle sets it back to 1, so a pilot that asks for nothing cruises.
  newTrottle = std::exchange(sii->trottle, 1.0f);
  joystick.x += sii->turn;
  sii->turn -= sii->turn * Time::Delta();
}

// --- Obstacles.

bool PlaneBody::SeesObstacle(float distance, RayHit& hit) const {
  return Physics::Raycast({Place().Position(), Place().Forward()}, distance, Masks::hullGroundLayerMask, hit) &&
         hit.object && !hit.object->IsWithin(Object());
}

// Returns true when the ship has just been destroyed, and OnFrame must then stop. Ships that the
// player doesn't fly never crash here.
bool PlaneBody::Crash() {
  RayHit hit;
  if (dead || !IsFlownByPlayer() || !SeesObstacle(ContactDistance(*this), hit)) return false;
  speed = 0;
  // Makes FallDown return at once, so the wreck stays at the wall instead of falling on for three
  // seconds.
  dontFlyWhenDead = true;  // nor does a wreck
  DefeatHint::OnCollision();
  hull->Kill();
  Bum(false);
  if (smoke) smoke->HideNow();
  smoke = nullptr;
  return true;
}

void PlaneBody::Avoid() {
  const float dt = Time::Delta();
  RayHit hit;
  // With the way clear for two seconds of flight, or a docking trigger ahead of the player's ship,
  // the avoidance fades by 1 a second instead of letting go of the stick at once.
  if (dead || !SeesObstacle(kLookAheadSeconds * speed, hit) ||
      (IsFlownByPlayer() && DockingTrigger::IsAheadOf(Place(), hit.distance))) {
    if (avoidMul > 0) avoidMul -= dt;
    return;
  }
  if (IsFlownByPlayer()) {
    if (hit.distance < 50) AimComputer::Disengage();
    FindWayOut();
  } else {
    lastCollisionNormal = hit.normal;
  }
  // Bump stops and turns the ship, so the stick is worked out after it, from the new axes.
  if (hit.distance < ContactDistance(*this)) Bump(hit);
  // The direction of escape, in the ship's own right and up; OnFrame negates it to get a stick.
  avoidJoystick = {glm::dot(lastCollisionNormal, Place().Right()), glm::dot(lastCollisionNormal, Place().Up())};
  // Grows by three times the seconds by which the obstacle is nearer than two seconds. At speed
  // 100 and 50 units away that is 3 * (200 - 50) / 100 = 4.5 a second, full control in under a
  // quarter of a second. The test of speed prevents a division by zero after a bump.
  if (avoidMul < 1 && speed > 0) avoidMul += dt * 3 * (kLookAheadSeconds * speed - hit.distance) / speed;
}

// Tries 45 degrees up, down, right and left in this order and takes the first free way, stored as
// if it were the wall's normal so that Avoid steers towards it. If all four are blocked, the
// former direction stays.
void PlaneBody::FindWayOut() {
  const engine::Transform& place = Place();
  for (const Vec3 side : {place.Up(), -place.Up(), place.Right(), -place.Right()}) {
    const engine::Ray probe{place.Position(), engine::Normalized(place.Forward() + side)};
    if (Physics::Raycast(probe, kLookAheadSeconds * speed, Masks::hullGroundLayerMask)) continue;
    lastCollisionNormal = side;
    return;
  }
}

// A ship that it destroys stays as it is, and its wreck does not fly on through the wall.
void PlaneBody::Bump(const RayHit& hit) {
  // The boost adds nothing to it: a whole ship survives any bump.
  const float impact =
      std::min(std::exchange(speed, 0.0f), float(maxSpeed)) * std::abs(glm::dot(hit.normal, Place().Forward()));
  // Only the speed into the surface counts: 100 head on gives an impact of 100, but 50 when the
  // path is 60 degrees off the normal.
  if (IsFlownByPlayer()) {
    DefeatHint::OnCollision();
    Object().Send("HitNoArmor", impact);
  }
  if (dead) return;
  if (IsFlownByPlayer()) {
    FX_Effect::Get(eFX::rocketExpl, hit.point);
    PlaneCamera::SwingRound();
  }
  // Faces the ship away from the surface, then scatters it by up to 30 degrees about two axes so
  // that it doesn't leave along the exact normal.
  Place().SetTurn(engine::LookAlong(hit.normal));
  const int aboutX = engine::Random::Int(-30, 30), aboutY = engine::Random::Int(-30, 30);
  Place().RotateLocally({aboutX, aboutY, 0});
  const Vec3 angles = Place().LocalEuler();
  Place().SetLocalEuler({angles.x, angles.y, 0});
  // Rotate builds the ship's turn from pitch and heading alone, so without these two lines the
  // next call would undo the new direction.
  pitch = 0;
  heading = angles.y;
}

void PlaneBody::CheckTrees() {
  // At most one check in 0.3 seconds, so flying through a wood costs 5 per check and not per
  // frame.
  if (dead || !IsFlownByPlayer() || timeTree >= Time::Now()) return;
  timeTree = Time::Now() + 0.3;
  if (!TreeCollision::Check(Place().Position())) return;
  DefeatHint::OnCollision();
  Object().Send("HitNoArmor", 5.0f);
  SoundManager::Play(eSoundFX::gun_hit, Object());
}

// --- Turning and moving.

void PlaneBody::Rotate() {
  const float dt = Time::Delta(), rate = float(turnSpeed) * dt;
  // The stick is used up, so a later frame can't steer with an old one.
  Vec2 stick = std::exchange(joystick, Vec2(0));
  const float height = Place().Position().y;
  if (height > maxH) stick.y = std::max(stick.y, 0.0f);
  if (height < minH) stick.y = std::min(stick.y, 0.0f);
  // Outside the band of heights the nose is also brought back to level, the faster the steeper it
  // is: climbing at 45 degrees above maxH with turnSpeed 9 turns it down by 18 degrees a second.
  if ((height > maxH && pitch < 0) || (height < minH && pitch > 0)) pitch += 2 * rate * pitch / -45;

  pitch = std::clamp(pitch + stick.y * rate * 8, -kSteepestPitch, kSteepestPitch);
  // Eases towards a lean set by the stick. With rollSpeed 9 and a full stick the goal is 45, which
  // the formula for bank below turns into about 44 degrees.
  roll -= 0.2f * rollSpeed * dt * (roll - 5 * rollSpeed * std::clamp(stick.x, -1.0f, 1.0f));
  heading -= stick.x * rate * 5;
  Place().SetLocalEuler({pitch, heading, 0});
  TurnWithTrusters(stick.x < 0 ? -1.0f : 1.0f);

  // The lean is shown on the child node alone. The ship itself stays unrolled, so its right and
  // up, which Avoid uses, don't tilt with the picture.
  if (!rollNode) return;
  const float bank = rollSpeed * roll * 1.3f / 12 - 3 * rollSpeed * trustersSpeed;
  rollNode->Place().SetLocalPosition({0, 0, 25 * std::abs(trustersSpeed)});
  rollNode->Place().SetLocalEuler({0, 0, std::clamp(bank, -60.0f, 60.0f)});
}

// A request lasts one frame. While it is repeated, the turn builds up to about 1 in a second, and
// afterwards it fades from 1 in two. At 1 and turnSpeed 9 it adds 54 degrees a second to the
// heading.
void PlaneBody::TurnWithTrusters(float side) {
  const float dt = Time::Delta();
  if (std::exchange(sii->trusters, false)) {
    if (std::abs(trustersSpeed) < 1) trustersSpeed += side * dt;
  } else if (std::abs(trustersSpeed) > 0.01f) {
    trustersSpeed -= std::copysign(0.5f * dt, trustersSpeed);
  }
  heading -= 6 * float(turnSpeed) * trustersSpeed * dt;
}

// Returns true when the wreck is not to move on. Until then it noses down and, unlike in Rotate,
// the whole ship rolls: at turnSpeed 9 by 180 degrees a second.
bool PlaneBody::FallDown() {
  if (dontFlyWhenDead) return true;
  const float dt = Time::Delta(), rate = float(turnSpeed) * dt;
  if (Time::Now() - deadTime > kDeadFlightSeconds) {
    Bum(false);
    return true;
  }
  // Looks two frames ahead so that the wreck blows up before it sinks into the ground.
  if (Physics::Raycast({Place().Position(), Place().Forward()}, 2 * speed * dt, Masks::groundLayerMask)) {
    Bum(true);
    return true;
  }
  if (pitch < kSteepestPitch) pitch += rate;
  if (turnSpeed >= 2) roll += rate * 20;
  Place().SetLocalEuler({pitch, heading, roll});
  return false;
}

void PlaneBody::ApproachSpeed() {
  // In a frame without time the least speed would still set a stopped ship moving.
  if (Time::Delta() <= 0) return;
  speed = NextSpeed(*this);
  // The throttle closes the gap to the wanted one at a rate of 2 a second, so boosting and braking
  // come on smoothly.
  trottle += 2 * Time::Delta() * (newTrottle - trottle);
}

void PlaneBody::MoveAhead() {
  Place().Move(Place().Forward() * speed * Time::Delta());
}

}  // namespace game
