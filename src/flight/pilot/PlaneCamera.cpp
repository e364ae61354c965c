#include "flight/pilot/PlaneCamera.h"

#include "audio/Audio.h"
#include "combat/weapons/Weapons.h"
#include "flight/pilot/PlaneSteering.h"
#include "flight/pilot/PlayerSquadron.h"
#include "graphics/Camera.h"
#include "mission/dialogue/Dialogue.h"
#include "mission/effects/FX_Effect.h"
#include "mission/hud/Crosshair.h"
#include "scene/Time.h"

namespace game {

using engine::Time;

namespace {

constexpr float kPivotAhead = 50;
constexpr float kNearestShare = 1.35f;  // of its zoom
constexpr float kDistanceOfLoss = 70;   // its blast fits
constexpr float kLengthsAway = 0.7f;
constexpr std::array<float, 13> shakeT = {-1, 1, -2, 3, -5, 6, -7, 8, -9, 9, -9, 9, -9};  // by frames left

}  // namespace

BEHAVIOUR_TABLE(PlaneCamera) {
  table.Fields<&PlaneCamera::target, &PlaneCamera::zoom, &PlaneCamera::vOffset, &PlaneCamera::fov>();
  table.Order(-10);  // what is placed before the camera finds it moved already
}

void PlaneCamera::OnCreate() {
  myCamera = Object().Get<Camera>();
  instance = this;
  t = Object();
  engine::Audio::SetListener(&Object());  // unasked, no camera listens that draws into a texture
  InitPivot();
}

void PlaneCamera::SetTarget(SceneObject* target, float zoom) {
  if (!instance) return;
  instance->target = target;
  instance->zoom = zoom;
  instance->isShipLost = false;
  LookForward();
}

void PlaneCamera::LookForward() {
  if (!instance || instance->isShipLost) return;
  if (std::exchange(instance->wreck, {}) && instance->myCamera)
    instance->myCamera->fieldOfView = instance->fov = kUsualFOV;
  instance->swing = 0;
  instance->InitPivot();
}

void PlaneCamera::WatchLoss(Vec3 place, Vec3 speed) {
  if (!instance) return;
  instance->isShipLost = true;
  instance->wreck = {place, speed, FX_Effect::kBraking, kDistanceOfLoss};
}

void PlaneCamera::WatchFall(Vec3 place, Vec3 speed, float length) {
  if (instance && !instance->isShipLost) instance->wreck = {place, speed, 0, length * kLengthsAway};
}

void PlaneCamera::SwingRound() {
  if (!instance || instance->wreck) return;
  instance->swing = 1;
  instance->swingFrom = instance->Place().Euler();
}

void PlaneCamera::SetBomb(bool b) {
  if (!b) LookForward();
}

void PlaneCamera::SetFOV(float fov) {
  if (instance) instance->fov = fov;
}

void PlaneCamera::SetFOVMin(float fov) {
  if (instance) instance->fov = std::min(instance->fov, fov);
}

float PlaneCamera::FOVToShow(Vec3 place) {
  if (!instance || !instance->myCamera) return 0;
  const engine::Transform& eye = instance->Place();
  const Vec3 seen = eye.DirectionFromWorld(place - eye.Position());
  if (seen.z <= 0) return 180;
  return 2 * std::atan(std::max(std::abs(seen.y), std::abs(seen.x) / instance->myCamera->Aspect()) / seen.z) /
         engine::kDegrees;
}

void PlaneCamera::Shake(int frames) {
  if (frames > shake + 1) shake = std::min(frames, int(shakeT.size()));
}

void PlaneCamera::InitPivot() {
  if (!target) return;
  if (!pivotC) pivotC = SceneObject::Create("Camera pivot");
  const engine::Transform& ship = target->Place();
  pivotC->Place().SetPlace(ship.Position() + ship.Forward() * kPivotAhead + ship.Up() * vOffset, ship.Turn());
  pivotC->SetParent(target.Get());
  lastPos = ship.Position();
  Place().SetPosition(ship.Position() - ship.Forward() * zoom + engine::kUp * 10.0f);
  Place().LookAt(ship.Position() + ship.Forward() * 250.0f);
  speedMul = 1;
}

void PlaneCamera::OnLateFrame() {
  if (!myCamera || !(wreck || (pivotC && target))) return;
  fov = engine::Lerp(fov, kUsualFOV, 2 * Time::Delta());
  currentFOV = myCamera->fieldOfView = engine::Lerp(myCamera->fieldOfView, fov, 2 * Time::Delta());
  if (wreck) return LookAtWreck();
  if (!Crosshair::t) return;
  if (swing == 1) {
    InitPivot();
  } else if (swing > 0) {
    Place().SetPosition(seat);
  }
  if (Crosshair::IsBack()) {
    LookBack();
  } else {
    Follow();
  }
  Place().LookAt(Crosshair::t->Place().Position());
  if (swing > 0) Swing();
  MakeShake();
}

// `speedMul` is the share of the ship's way that it makes: more while it is far from the pivot, less while it is near.
void PlaneCamera::Follow() {
  const Vec3 shipAt = target->Place().Position();
  const float way = glm::distance(shipAt, std::exchange(lastPos, shipAt));
  const Vec3 toPivot = pivotC->Place().Position() - Place().Position();
  const float distance = std::max(glm::length(toPivot), 1.0f);

  const float step = 0.07f * Time::Delta();
  if (distance > zoom + 165) speedMul += step;
  if (distance > zoom + 65) speedMul += step;
  if (distance < zoom + kPivotAhead) speedMul -= step;
  const float bank = std::abs(ClampAngle(target->Place().LocalEuler().z)) / 320;  // it falls back in turns
  speedMul = std::clamp(speedMul, 1 - bank, 1.05f - 0.5f * bank);
  // In climbs and dives it cuts the curve without a bank to hold it back, and would end up ahead of the ship.
  const float room = std::max(distance - kPivotAhead - zoom * kNearestShare, 0.0f);
  Place().Move(toPivot / distance * std::min(way * speedMul, room));
  KeepShipInView();
}

// In a tight curve it would swing so far to the inside that the ship left the picture, or hid what it aims at.
void PlaneCamera::KeepShipInView() {
  constexpr float kSideways = 0.36f, kHighest = 0.42f, kLowest = 0.18f;  // of its distance behind the ship
  const engine::Transform& ship = (target->Parent() ? target->Parent() : target.Get())->Place();
  Vec3 offset = ship.DirectionFromWorld(Place().Position() - target->Place().Position());  // without the bank
  const float behind = std::max(-offset.z, zoom);
  offset.x = std::clamp(offset.x, -kSideways * behind, kSideways * behind);
  offset.y = std::clamp(offset.y, kLowest * behind, kHighest * behind);
  Place().SetPosition(target->Place().Position() + ship.DirectionToWorld(offset));
}

// About the ship, so that it stays where it is in the picture.
void PlaneCamera::Swing() {
  constexpr float kSeconds = 0.7f;
  seat = Place().Position();
  const engine::Quat turn = Place().Turn();
  const Vec3 angles = Place().Euler(), shipAt = target->Place().Position();
  swing = std::max(swing - Time::Delta() / kSeconds, 0.0f);
  const float share = glm::smoothstep(0.0f, 1.0f, swing);
  const auto back = [share](float from, float to) { return to + share * std::remainder(from - to, 360.0f); };
  Place().SetEuler({back(swingFrom.x, angles.x), back(swingFrom.y, angles.y), 0});
  Place().SetPosition(shipAt + Place().Turn() * glm::inverse(turn) * (seat - shipAt));
}

// From ahead of the ship, on the side that its rear gun is on.
void PlaneCamera::LookBack() {
  const engine::Transform& ship = target->Place();
  const PlaneBody* const body = PlayerSquadron::GetPlaneBody();
  const Cannon* const gun = body && body->weapons ? body->weapons->GetFirstBackCannon() : nullptr;
  const float side = gun ? glm::dot(gun->Place().Up(), ship.Up()) : 1;
  const float swing = PlaneSteering::GetBackCannonJoystick().x;
  Place().SetPosition(ship.Position() + (ship.Forward() + ship.Up() * side / 3.0f - ship.Right() * swing) * zoom);
}

// It drifts along, and falls back until all of it fits into the picture. What is far away is brought closer.
void PlaneCamera::LookAtWreck() {
  constexpr float kTurning = 6, kNarrowestFOV = 15;
  constexpr float kAboveBox = 0.27f;  // of the picture's height: who speaks has a box in its lower half
  const float dt = Time::Delta();
  wreck->at += wreck->speed * dt;
  wreck->speed = engine::Lerp(wreck->speed, Vec3(0), wreck->braking * dt);
  const Vec3 away = Place().Position() + wreck->speed * dt - wreck->at;
  const Vec3 wanted = engine::Normalized(away) * std::max(wreck->distance, glm::length(away));
  Place().SetPosition(wreck->at + engine::Lerp(away, wanted, 2 * dt));
  const float lower = Dialogue::IsVisible() ? kAboveBox * myCamera->fieldOfView : 0;
  const engine::Quat wantedTurn = engine::LookAlong(-away) * engine::FromEuler({lower, 0, 0});
  Place().SetTurn(glm::slerp(Place().Turn(), wantedTurn, engine::Clamp01(kTurning * dt)));
  if (!isShipLost) SetFOVMin(std::max(kUsualFOV * wreck->distance / glm::length(wanted), kNarrowestFOV));
  MakeShake();
}

void PlaneCamera::MakeShake() {
  if (shake < 1) return;
  Place().RotateLocally({fov * shakeT[size_t(--shake)] * 0.08f / kUsualFOV, 0, 0});
}

}  // namespace game
