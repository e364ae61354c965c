/*
 * Turns, tilts and zooms a camera about a pivot, by touch or pad. The static setters leave wishes
 * in shared fields, and OnFrame carries them out: first the raise, then, unless a lock is held or
 * the view is blocked, drag, zoom and pad. Pitch goes through SetPitch and distance through
 * PlaceCamera; these add the raise on top of viewV and zoom, so those two keep the player's own
 * choice.
 */
#include "core/touch/BaseCamera.h"

#include "core/services/MUI_data.h"
#include "economy/hangar/PlayerShipsInBase.h"
#include "flight/pad/ControllerInput.h"
#include "flight/pilot/PlaneCamera.h"
#include "flight/ship/PlaneBody.h"
#include "scene/Time.h"
#include "ui/common/MUI_Input.h"
#include "ui/scrolling/MUI_ClippedScroll.h"
#include "ui/scrolling/MUI_Scroll.h"

namespace game {

BEHAVIOUR_TABLE(BaseCamera) {
  table.Fields<&BaseCamera::cam, &BaseCamera::blockView, &BaseCamera::screenshots>();
}

namespace {

constexpr float kLeastPitch = 8;  // of the pivot; below it only the camera tilts
constexpr float kMostPitch = 70;
constexpr float kRaisedPitch = 14, kRaisedDrop = 0.12f;  // degrees more; as a share of the distance
constexpr float kSecondsToRaise = 0.3f;

}  // namespace

void BaseCamera::OnCreate() {
  instance = this;
  PlaneCamera::t = Object();
  viewV = Place().LocalEuler().x;
}

void BaseCamera::SetPosition(Vec3 pos) {
  if (instance) instance->Place().SetPosition(pos);
}

void BaseCamera::IncreaseCameraLock() {
  if (instance) ++instance->lockCameraCounter;
}

void BaseCamera::DecreaseCameraLock() {
  if (!instance) return;
  // Each increase needs one decrease. A surplus one is refused, since a count below zero would
  // swallow the next lock.
  if (instance->lockCameraCounter < 1) return engine::Log::Error("Invalid counter");
  --instance->lockCameraCounter;
}

void BaseCamera::RaiseView(bool raised) {
  if (instance) instance->isRaised = raised;
}

void BaseCamera::UpdateViewParams() {
  // Frames under a lock do not count down, so the new range is still applied once the lock is
  // gone.
  changeView = 30;
  if (PlayerShipsInBase::planeBody) zoomHMin = int(PlayerShipsInBase::planeBody->zoom);
  zoomHMaxCurr = zoomHMax;
}

void BaseCamera::OnFrame() {
  // Goes before the lock check, so the raise moves on while a window holds the camera.
  FollowRaise();
  if (lockCameraCounter > 0 || blockView) return;
  const bool isScrolling = MUI_Scroll::IsAnyScrollingInBoundary() || MUI_ClippedScroll::IsAnyScrollingInBoundary();
  if (MUI_Input::drag && !isScrolling && !MUI_Input::movable) Drag();
  if (MUI_Input::zoom || changeView > 0) TouchZoom();
  if (!ControllerInput::HaveUIInputFromJoystick()) return;
  PadTurn();
  PadZoom();
}

void BaseCamera::FollowRaise() {
  if (raise == (isRaised ? 1.0f : 0.0f)) return;
  raise = std::clamp(raise + (isRaised ? 1.0f : -1.0f) * engine::Time::UnscaledDelta() / kSecondsToRaise, 0.0f, 1.0f);
  SetPitch(std::max(viewV, kLeastPitch));
  PlaceCamera();
}

void BaseCamera::Drag() {
  MUI_Input::discardClick = true;
  Place().Rotate(MUI_Input::vDrag.x / 3, engine::kUp);
  viewV = std::clamp(viewV - MUI_Input::vDrag.y / 3, -50.0f, kMostPitch);
  SetPitch(std::max(viewV, kLeastPitch));
  // What the pivot does not take, the camera does: viewV -12 leaves the pivot at 8 and tilts the
  // camera by -20.
  if (cam) cam->Place().SetLocalEuler({std::clamp(viewV - kLeastPitch, -60.0f, 0.0f), 0, 0});
}

void BaseCamera::SetPitch(float pitch) {
  const Vec3 euler = Place().LocalEuler();
  Place().SetLocalEuler({std::min(pitch + raise * kRaisedPitch, kMostPitch), euler.y, euler.z});
}

void BaseCamera::TouchZoom() {
  const Vec2 range = screenshots ? Vec2(1, 50) : Vec2(zoomHMin, zoomHMaxCurr);
  // The step grows with the distance: zoomVal 1 takes 4 off 20, but 2 off 10. The upper bound is
  // lifted to the lower one if need be, as std::clamp demands.
  zoom = std::clamp(zoom - MUI_Input::zoomVal * 0.2f * zoom, range.x, std::max(range.x, range.y));
  PlaceCamera();
  --changeView;
}

void BaseCamera::PlaceCamera() {
  if (!cam) return;
  const Vec3 place = cam->Place().LocalPosition();
  // Takes back the last drop before a new one is applied, or the camera would sink with each call:
  // at zoom 20 and full raise, height 3 becomes 0.6, and 0.6 + 2.4 gives 3 again.
  const float usual = place.y + drop;
  drop = raise * kRaisedDrop * zoom;
  cam->Place().SetLocalPosition({place.x, usual - drop, -zoom});
}

void BaseCamera::PadTurn() {
  constexpr float kSpeed = 90;  // degrees a second
  const Vec2 stick = ControllerInput::GetUIBaseCameraVector();
  if (stick == Vec2(0)) return;
  const float step = engine::Time::UnscaledDelta() * kSpeed;
  Place().Rotate(step * stick.x, engine::kUp);
  const float upwards = MUI_data::Get(eCheck::invertAxisY) ? -1.0f : 1.0f;
  viewV = std::clamp(viewV - step * stick.y * upwards, kLeastPitch, kMostPitch);
  SetPitch(viewV);
}

// One held press travels to the farther end of the range.
void BaseCamera::PadZoom() {
  int& direction = lastJoystickCameraZoomDir;
  if (!ControllerInput::GetUIBaseCameraZoom()) {
    direction = 0;
    return;
  }
  const float least = float(zoomHMin), most = float(zoomHMaxCurr);
  // Chosen once per press and kept until release: at 10 in a range of 6 to 30 the farther end is
  // 30, so -1, outwards.
  if (direction == 0) direction = std::abs(zoom - least) > std::abs(zoom - most) ? 1 : -1;
  // The higher the direction, the nearer: the farther end is reached from both sides.
  zoom = std::clamp(zoom - engine::Time::UnscaledDelta() * float(direction) * 2 * zoom, least, std::max(least, most));
  PlaceCamera();
}

}  // namespace game
