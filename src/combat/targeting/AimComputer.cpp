/*
 * Aim has to be called in each frame in which help is wanted; it locks an enemy, tracks it and
 * works out a stick position and a point to fire at. ModifyJoystick and GetAimPos hand these
 * results to others. All state is static, so there is one lock for the whole game. The frame step
 * notices when the calls stop, lets the target go and fades the pull on the stick.
 */
#include "combat/targeting/AimComputer.h"

#include "base/Random.h"
#include "combat/hulls/Hull.h"
#include "combat/hulls/HullManager.h"
#include "core/services/MUI_data.h"
#include "core/testers/TestingHelper.h"
#include "flight/pilot/PlaneCamera.h"
#include "flight/pilot/PlaneSteering.h"
#include "flight/ship/PlaneBody.h"
#include "mission/effects/L_O_D_Fighter.h"
#include "mission/hud/Crosshair.h"
#include "mission/sound/Radio.h"
#include "mission/sound/SoundManager.h"
#include "scene/Time.h"

namespace game {

using engine::Time;

namespace {

constexpr float kLockRange = 660, kRearLockRange = 500;
constexpr float kCloseRange = 180;  // the ship slows down within it
constexpr float kFlownPast = 80;    // a fighter let go within it was itself in the way

void FireForTesters() {
  if (MUI_data::Get(eCheck::autoFire) && TestingHelper::IsTesterAccountLoggedIn()) PlaneSteering::ShootPlasmaNow();
}

}  // namespace

BEHAVIOUR_TABLE(AimComputer) {}

void AimComputer::OnFrame() {
  // Aim sets the counter to 2. Without further calls the next two steps bring it to 0 and the
  // third releases, so a single frame without a call does not break the lock.
  if (aimMode < 1) {
    Release();
  } else {
    --aimMode;
  }
  // AimForward adds 3 a second against this loss of 1, so the pull is full after about half a
  // second and fades within one.
  aimMul = std::max(0.0f, aimMul - Time::Delta());
}

Vec2 AimComputer::ModifyJoystick(Vec2 joystick) {
  return glm::mix(joystick, aimJoystick, engine::Clamp01(aimMul));
}

Vec3 AimComputer::GetAimPos() {
  return !IsValidPos(aimPos) && Crosshair::t ? Crosshair::t->Place().Position() : aimPos;
}

void AimComputer::Disengage() {
  // This time makes Aim search again after half a second, although the player has not let go in
  // between.
  if (aimTargetPlane && aimTarget && aimTarget->IsAlive() && targetDistance < kFlownPast)
    searchTime = Time::Now() + 0.5;
  if (std::exchange(isHeld, false) && aimTarget && aimTarget->IsAlive())
    SoundManager::Play(eSoundFX::target_lock_off, PlaneCamera::t);
  aimTarget = nullptr;
  aimTargetPlane = nullptr;
}

void AimComputer::Release() {
  Disengage();
  aimPos.y = aimPosYnull;
}

void AimComputer::Aim(PlaneBody* plane, bool backCannonsMode) {
  if (!plane) return;
  // The counter must be read before it is set below, as 0 marks the first frame of a new aiming.
  if (aimMode == 0 || Time::Now() >= searchTime) Lock();
  aimMode = 2;
  if (aimTarget && aimTarget->party == eParty::none) aimTarget = nullptr;  // the ship that carries it fell
  if (!aimTarget || !aimTarget->IsAlive()) {
    aimJoystick = Vec2(0);
    aimPos.y = aimPosYnull;
    return;
  }
  const Vec3 direction = Track(*plane);
  if (backCannonsMode) {
    AimBack(*plane, direction);
  } else {
    AimForward(*plane, direction);
  }
  // The calls above may have dropped the target, so this is asked last.
  isHeld = bool(aimTarget);
}

void AimComputer::Lock() {
  if (!PlaneCamera::t) return;
  const engine::Transform& eye = PlaneCamera::t->Place();
  aimTarget = HullManager::GetEnemyNearScreenCenter(kLockRange, eye.Position(), eye.Forward());
  // With 0 the search is repeated at each call of Aim; with INFINITY it rests while the lock
  // lasts.
  searchTime = aimTarget ? INFINITY : 0;
  aimTargetPlane = aimTarget ? PlaneBody::GetPlaneBody(&aimTarget->Object()) : nullptr;
  if (auto* detail = aimTargetPlane ? aimTargetPlane->Object().Get<L_O_D_Fighter>() : nullptr) detail->SetCloseLOD();
  // Finding the same enemy again is silent and keeps the pull. For a new one the pull starts from
  // 0, so the stick does not jerk.
  if (aimTarget == std::exchange(lastAimTarget, aimTarget)) return;
  aimMul = 0;
  if (!aimTarget) return;
  SoundManager::Play(eSoundFX::target_lock_on, *PlaneCamera::t);
  Radio::MessageIfFree(eRadio::Player_Target_Locked);
}

// Shots go to the target's centre, but the ship steers for a point above it, to pass over what is tall.
Vec3 AimComputer::Track(PlaneBody& plane) {
  const engine::Transform& target = aimTarget->Place();
  const Vec3 toCentre = target.Up() * aimTarget->centerUpOffset;
  // It is a function because aimPos is moved below and the course must follow. With an offset of
  // 10, shots go 10 above the target's origin and the ship steers for 50 above it.
  const auto course = [&] { return aimPos - plane.Place().Position() + 4.0f * toCentre; };
  aimPos = target.Position() + toCentre;
  targetDistance = glm::length(course());
  if (!aimTargetPlane) {
    ZoomIn(20);
    plane.sii->trottle = 0.5f;
    return engine::Normalized(course());
  }
  // At a distance of 650 and a speed of 100 the lead is 0.5 seconds, or 50 units, and 2 more.
  aimPos += aimTargetPlane->Place().Forward() * (targetDistance / kBoltSpeed * aimTargetPlane->speed + 2);
  ZoomIn(std::max(8.0f, 25 - targetDistance / 50));
  const Vec3 direction = engine::Normalized(course());
  // The ship itself is lifted along the target's upright: by 5 units a second at a distance of
  // 200, by 15 from 400 on, and by 1 when close.
  if (aimTarget->centerUpOffset > 0)
    plane.Place().Move(target.Up() * std::clamp((targetDistance - 100) / 20, 1.0f, 15.0f) * Time::Delta());
  return direction;
}

// No farther than the target stays in the picture.
void AimComputer::ZoomIn(float fov) {
  constexpr float kMargin = 1.5f;
  PlaneCamera::SetFOVMin(std::max(fov, kMargin * PlaneCamera::FOVToShow(aimTarget->Center())));
}

// A target that the rear guns cannot reach is dropped, and chosen anew in the next frame.
void AimComputer::AimBack(const PlaneBody& plane, Vec3 direction) {
  FireForTesters();
  if (targetDistance > kRearLockRange || glm::dot(direction, -plane.Place().Forward()) < 0.2f) {
    // Aim has just set the counter to 2; the 0 is what makes its next call lock again.
    aimMode = 0;
    Release();
  }
  aimJoystick = Vec2(0);
  aimMul = 0;
}

void AimComputer::AimForward(PlaneBody& plane, Vec3 direction) {
  const Vec3 seen = plane.Place().DirectionFromWorld(direction);
  // A target without a PlaneBody is let go once it leaves the sight. A plane is kept even behind
  // the ship, which then turns after it.
  if (seen.z < HullManager::kSightCone && !aimTargetPlane) return Release();
  // More than about 14 degrees off the nose there is no lead, and GetAimPos falls back to the
  // crosshair while the lock holds.
  if (seen.z < aimArea) aimPos.y = aimPosYnull;
  if (seen.z > HullManager::kSightCone) FireForTesters();

  aimJoystick = -Vec2(seen);
  if (seen.z < 0) aimJoystick.x = aimJoystick.x < 0 ? -1 : 1;
  // The throttle must be judged before the factor 5 is applied: 0.7 means some 44 degrees to the
  // side, whereas the stick is at its end from 0.2, about 12 degrees.
  if (std::abs(aimJoystick.x) > 0.7f) plane.sii->trottle = 0.5f;
  aimJoystick.x = std::clamp(5 * aimJoystick.x, -1.0f, 1.0f);
  aimMul = std::min(1.0f, aimMul + 3 * Time::Delta());
  if (targetDistance < kCloseRange) CloseIn(plane);

  if (evadeTime >= Time::Now()) return;
  evadeTime = Time::Now() + double(engine::Random::Float(2.9f, 4.5f));
  // AIPilot offers this operation by name in its table, so a held enemy turns away every 2.9 to
  // 4.5 seconds.
  if (aimTargetPlane) aimTargetPlane->Object().Send("EvadeNow");
}

void AimComputer::CloseIn(PlaneBody& plane) {
  if (aimTarget->type != eHull::ship_system) {
    // At a distance of 100 this gives half throttle, and from 28 down it stays at 0.1.
    plane.sii->trottle = std::clamp((targetDistance - 10) / kCloseRange, 0.1f, 1.0f);
    return;
  }
  plane.sii->trottle = std::clamp(targetDistance / 200, 0.6f, 1.0f);
  if (targetDistance < 100) Disengage();  // or it would fly into the ship that carries it
}

}  // namespace game
