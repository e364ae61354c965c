/*
 * Turns touches and the mouse into Down, Up and Click for the control under the pointer, and into
 * drags and zooms that others read from its static fields. Each frame goes through cancelling,
 * zoom, drag, new press and release in this order, and stops after the zoom step when there is a
 * zoom. A press keeps its control in MUIObject, and the release clicks only when its ray meets the
 * same object. Where no control is hit, the extra layers are tried with the second camera, and
 * hitObject takes the place of MUIObject.
 */
#include "ui/common/MUI_Input.h"

#include "graphics/Camera.h"
#include "graphics/Screen.h"
#include "input/Input.h"
#include "input/TapGuard.h"
#include "physics/Physics.h"
#include "scene/Time.h"
#include "ui/buttons/MUI_Button.h"
#include "ui/buttons/MUI_Continous.h"
#include "ui/buttons/MUI_LongPress_CallFunction.h"
#include "ui/common/DoubleClick.h"
#include "ui/common/MUI_TapOrDrag.h"
#include "ui/scrolling/MUI_ClippedScroll.h"
#include "ui/scrolling/MUI_ClippedScroll_Bar.h"
#include "ui/scrolling/MUI_Scroll.h"
#include "ui/services/MUI_Screen.h"

namespace game {

using engine::Input;
using engine::Layers;
using engine::Ray;
using engine::RayHit;
using engine::Time;
using Phase = Input::Phase;

namespace {

// A control is an object with a component that offers Down or Click; a plain panel that the ray
// meets is none.
bool IsControlAt(Vec2 point) {
  const auto takesPress = [](const engine::Component* part) {
    return part->GetKind().HasOperation(UiMessage::Down) || part->GetKind().HasOperation(UiMessage::Click);
  };
  RayHit hit;
  return MUI_Input::FindUnder(point, hit) && std::ranges::any_of(hit.object->Components(), takesPress);
}

}  // namespace

BEHAVIOUR_TABLE(MUI_Input) {
  table.Fields<&MUI_Input::initLayers, &MUI_Input::cam>();
  table.Order(-100);  // controls see the drag of this frame, not of the last one
}

void MUI_Input::SetCamera(Camera* c) {
  pCamera2 = c;
  // Null gives the extra layers back to the camera that sees the controls.
  if (!c) pCamera2 = pCamera;
}

void MUI_Input::AddLayer(const std::string& layer) {
  layerMask |= Layers::Mask(layer);
}

void MUI_Input::RemoveLayer(const std::string& layer) {
  layerMask &= ~Layers::Mask(layer);
}

Vec3 MUI_Input::GetFingerPosition() {
  const auto touches = Input::ScreenTouches();
  return Vec3(touches.empty() ? Input::MousePosition() : touches.front().position, 0);
}

bool MUI_Input::IsDraggingItem() {
  // A held movable or scroll bar counts before it has moved; otherwise it takes a drag over a
  // scroll view.
  return movable || moveScrollbar || (drag && MUI_ClippedScroll::GetActiveScroll(dragStart));
}

bool MUI_Input::IsWithinObject(const SceneObject* t) {
  return t && MUIObject && MUIObject->IsWithin(*t);
}

bool MUI_Input::FindUnder(Vec2 point, RayHit& hit) {
  return pCamera && engine::Physics::Raycast(pCamera->ScreenPointToRay(point), 100, MUIlayerMask, hit);
}

bool MUI_Input::FindOnExtraLayers(Vec2 point, RayHit& hit) {
  Camera* const camera = pCamera2 ? pCamera2.Get() : pCamera.Get();
  return layerMask && camera && engine::Physics::Raycast(camera->ScreenPointToRay(point), 500, layerMask, hit);
}

SceneObject* MUI_Input::FindAnyUnder(Vec2 point) {
  RayHit hit;
  return FindUnder(point, hit) || FindOnExtraLayers(point, hit) ? hit.object.Get() : nullptr;
}

void MUI_Input::OnCreate() {
  MUIlayerMask = Layers::Mask(Layers::kMui);
  pCamera = Object().Get<Camera>();
  pCamera2 = pCamera;
  const int threshold = MUI_Screen::height() / 20;
  // Kept squared, as FollowPointer compares squared lengths: a height of 1080 gives 54 * 54 =
  // 2916. The least value, 4, is a distance of 2.
  dragTreshold = std::max(threshold * threshold, 4);
  for (const std::string& layer : initLayers) AddLayer(layer);
  if (cam) SetCamera(cam.Get());

  // A press does not reach over into another scene.
  MUIObject = nullptr;
  movable = nullptr;
  hitObject = nullptr;
  moveScrollbar = drag = longdrag = discardClick = false;
  // A negative x means that there is no starting point, so DragStep follows no pointer until the
  // next press.
  dragStart.x = -1;
}

void MUI_Input::OnFrame() {
  lastUpdateClickDown = lastUpdateFingerUp = wasDrag = false;
  const auto touches = Input::ScreenTouches();
  const bool isCancelled = std::ranges::find(touches, Phase::cancelled, &Input::Touch::phase) != touches.end();
  // Two fingers are a zoom, so the press gets its Up and no Click.
  if (isCancelled || (touches.size() >= 2 && blockZoom == 0)) {
    AbandonPress();
    isPressValid = false;
  }

  ZoomStep();
  if (zoom) return;
  DragStep();
  if (drag && movable) {
    tapPos = Input::MousePosition();
    CastRay(Cast::move);
  }
  DoubleClick::Watch();
  // DragStep has already stored where this press starts; which control it hits is found out only
  // here.
  if (int finger; PressBegan(tapPos, finger)) TakePress(finger);
  // Checked after the press, so a mouse button that goes down and up within one frame still
  // clicks.
  if (PressEnded(tapPos)) {
    lastUpdateFingerUp = true;
    moveScrollbar = false;
    CastRay(Cast::release);
    LeaveMovable();
  }
}

void MUI_Input::TakePress(int finger) {
  isPressValid = !engine::TapGuard::IsUpAt(tapPos);
  if (!isPressValid) return;
  pressingFinger = finger;
  lastUpMUIObject = nullptr;
  lastUpdateClickDown = true;
  // May be left from the last press: RepeatWhileHeld sets it so that lifting the finger adds no
  // click.
  discardClick = false;
  DoubleClick::Pressed(tapPos);
  CastRay(Cast::press);
}

bool MUI_Input::PressBegan(Vec2& position, int& finger) {
  const auto touches = Input::ScreenTouches();
  auto began = std::ranges::find(touches, Phase::began, &Input::Touch::phase);
  if (touches.size() > 1) {  // the thumb that comes down beside all controls takes no tap from the other one
    const auto onControl = std::find_if(
        began, touches.end(), [](const Input::Touch& t) { return t.phase == Phase::began && IsControlAt(t.position); });
    // With a control held, or a new touch on one, only a new touch on a control counts, and there
    // may be none. With neither, the first new touch stays chosen.
    if (MUIObject || onControl != touches.end()) began = onControl;
  }
  if (began != touches.end()) {
    finger = began->finger;
    position = began->position;
    return true;
  }
  if (!touches.empty() || !Input::MouseWentDown()) return false;
  finger = -1;
  position = Input::MousePosition();
  return true;
}

bool MUI_Input::PressEnded(Vec2& position) const {
  const auto touches = Input::ScreenTouches();
  const auto pressing = std::ranges::find(touches, pressingFinger, &Input::Touch::finger);
  // As long as its finger is listed, a held control is released by that finger alone.
  if (MUIObject && pressing != touches.end()) {  // the other thumb may leave meanwhile
    position = pressing->position;
    return pressing->phase == Phase::ended;
  }
  if (Input::MouseWentUp()) {
    position = Input::MousePosition();
    return true;
  }
  const auto ended = std::ranges::find(touches, Phase::ended, &Input::Touch::phase);
  if (ended == touches.end()) return false;
  position = ended->position;
  return true;
}

void MUI_Input::ReleasePressed() {
  // Emptied before Up is sent, so that code run by the message finds no press and cannot release
  // it twice.
  const Ref<SceneObject> pressed = std::exchange(MUIObject, nullptr);
  if (pressed) pressed->Send(UiMessage::Up);
}

void MUI_Input::LeaveMovable() {
  const Ref<MUI_Movable> held = std::exchange(movable, nullptr);
  if (held) held->OnLeave();
}

void MUI_Input::AbandonPress() {
  ReleasePressed();
  LeaveMovable();
  moveScrollbar = false;
}

void MUI_Input::ZoomStep() {
  zoom = false;
  // Set to 2, it makes the next two calls end here without a zoom.
  if (blockZoom > 0) {
    --blockZoom;
    return;
  }
  zoomVal = Input::Wheel() * 2.5f;
  if (zoomVal != 0 && MUI_ClippedScroll::GetActiveScroll(Input::MousePosition())) zoomVal = 0;  // it scrolls the view
  if (std::abs(zoomVal) > 0.1f) {
    zoom = true;
    return;
  }
  const auto touches = Input::ScreenTouches();
  if (touches.size() != 2 || touches[0].phase != Phase::moved || touches[1].phase != Phase::moved) return;
  const Vec2 now = touches[0].position - touches[1].position;
  // Takes back what each finger has moved. At x 500 and 300, after moves of 10 and -10, the
  // distance is 200 and was 180; on a screen 1000 high the zoom is 20 * 10 / 1000 = 0.2.
  const Vec2 before = now - touches[0].moved + touches[1].moved;
  zoomVal = (glm::length(now) - glm::length(before)) * 10 / float(engine::Screen::Height());
  zoom = true;
}

void MUI_Input::DragStep() {
  const bool wasDragging = drag;
  const auto touches = Input::ScreenTouches();
  if (touches.size() >= 2) {
    // The finger that stays when the other leaves starts no drag until there is a new press.
    dragStart.x = -1;
    EndDrag();
    return;
  }
  if (touches.size() == 1 && touches[0].phase == Phase::began) {
    BeginPress(touches[0].position);
    return;
  }
  if (Input::MouseWentDown()) {
    BeginPress(Input::MousePosition());
  } else if (touches.size() == 1) {
    if (touches[0].phase == Phase::moved && dragStart.x >= 0) {
      FollowPointer(touches[0].position);
    } else {
      vDrag = Vec2(0);  // also in the frame of the release, in which the drag still counts as one
      if (drag && touches[0].phase == Phase::stationary) dragStart = touches[0].position;
    }
  } else if (Input::IsMouseDown() && dragStart.x >= 0) {
    FollowPointer(Input::MousePosition());
  } else {
    EndDrag();
  }

  // Told once for each drag, and before the first OnDrag. A long press gets here too, as it sets
  // drag.
  if (!wasDragging && drag) {
    dragBegin();
    if (movable) movable->OnBeginMove();
  }
  // In tenths of the screen's height: 108 at a height of 1080 become 1.
  if (drag && movable) movable->OnDrag(vDrag * (10.0f / float(MUI_Screen::height())));
}

void MUI_Input::BeginPress(Vec2 position) {
  dragStart = position;
  longDragTime = Time::Unscaled();
}

void MUI_Input::FollowPointer(Vec2 position) {
  vDrag = position - dragStart;
  if (!drag) {
    // Squared as well: a movable or scroll bar follows from a distance of 1, while one with
    // MUI_TapOrDrag waits for 2916 / 9 = 324, a distance of 18.
    int threshold = movable || moveScrollbar ? 1 : dragTreshold;
    if (movable && movable->Object().Get<MUI_TapOrDrag>()) threshold = dragTreshold / 9;  // a third of the way
    if (glm::dot(vDrag, vDrag) >= float(threshold)) {
      StartDrag(std::sqrt(float(threshold)));
    } else {
      CheckLongPress();
    }
  }
  // From here on vDrag is the way since the last frame. Before a drag the start stays put, so a
  // slow finger reaches the threshold, too.
  if (drag) dragStart = position;
}

// The way that tells a drag from a tap moves nothing. The rest does: a quick swipe may be over after this frame.
void MUI_Input::StartDrag(float threshold) {
  drag = true;
  // With a threshold of 54 and a way of 60, a tenth of the way is left, which is 6. A movable
  // starts from 0.
  vDrag *= movable ? 0 : 1 - threshold / glm::length(vDrag);
  if (!MUIObject || movable || moveScrollbar) return;
  const MUI_Scroll* const scroll = MUIObject->GetUpwards<MUI_Scroll>();
  if (scroll && (scroll->size.x > 0 || scroll->size.y > 0)) ReleasePressed();  // a press that scrolls never clicks
}

void MUI_Input::CheckLongPress() {
  if (drag || longdrag || Time::Unscaled() - longDragTime <= longDragTimeDelay || !MUIObject) return;
  auto* const longPress = MUIObject->Get<MUI_LongPress_CallFunction>();
  if (!longPress) return;
  vDrag = Vec2(0);
  // Both flags keep the operation from being called again during this press, and drag keeps the
  // release from counting as a first click in DoubleClick.
  drag = longdrag = true;
  longPress->LongPress();
}

void MUI_Input::EndDrag() {
  if (drag || longdrag) {
    wasDrag = true;
    dragEnd();
  }
  drag = longdrag = false;
}

void MUI_Input::CastRay(Cast mode) {
  if (mode == Cast::release) {
    // Goes before the ray, as Up gives a pressed button its size and place back and the ray should
    // meet it there.
    if (MUIObject) MUIObject->Send(UiMessage::Up);
    // A touch is still listed when it ends, so drag is still set; for the mouse EndDrag has
    // already cleared it and left wasDrag.
    if (isPressValid && !drag && !wasDrag) DoubleClick::Released();
    beforeClick();
  }
  // A press on a control must not leave an older object of the extra layers to be clicked.
  if (mode == Cast::press) hitObject = nullptr;
  RayHit hit;
  if (FindUnder(tapPos, hit)) {
    HitUi(hit, mode);
  } else if (layerMask) {
    CastToExtraLayers(mode);
  }
  if (mode == Cast::release) {
    MUIObject = nullptr;
    hitObject = nullptr;
    discardClick = false;
  }
}

void MUI_Input::HitUi(const RayHit& hit, Cast mode) {
  SceneObject& object = *hit.object;
  if (object.Get<MUI_Continous>()) {  // it clicks by itself
    lastMUIClickTimeUnscaled = Time::Unscaled();
    return;
  }
  switch (mode) {
    case Cast::press:
      PressUi(object, hit.point);
      break;
    case Cast::move:
      hitPointMUI = hit.point;
      // Not null here, as OnFrame casts this ray only while a movable is held.
      movable->Move();
      break;
    case Cast::release:
      hitIndexMUI = hit.triangle;
      // Pressed on one control and released on another, neither is clicked; the second is only
      // noted.
      if (discardClick || MUIObject != &object) {
        lastUpMUIObject = object;
        break;
      }
      hitPointMUI = hit.point;
      object.Send(UiMessage::Click);
      lastMUIClickTimeUnscaled = Time::Unscaled();
      break;
  }
}

void MUI_Input::PressUi(SceneObject& object, Vec3 point) {
  // A control that is still held gets Up, without a Click, before the new one takes its place.
  AbandonPress();
  if (object.Get<MUI_Button>()) {  // it clicks by itself, too
    lastMUIClickTimeUnscaled = Time::Unscaled();
    return;
  }
  MUIObject = object;
  movable = object.Get<MUI_Movable>();
  moveScrollbar = object.Get<MUI_ClippedScroll_Bar>() != nullptr;
  hitPointMUI = point;
  // Sent once the fields above are set, so that its receiver can read them. It may also end the
  // press, so movable is checked after it.
  object.Send(UiMessage::Down);
  if (movable) movable->OnSelect();
}

void MUI_Input::CastToExtraLayers(Cast mode) {
  if (mode == Cast::move) return;
  RayHit hit;
  const bool isHit = FindOnExtraLayers(tapPos, hit);
  if (mode == Cast::press) {
    if (!isHit) return;
    hitObject = hit.object;
    hitPoint = hit.point;
    return;
  }
  const Ref<SceneObject> pressed = std::exchange(hitObject, nullptr);
  // When the press hit nothing on these layers, pressed is null and differs from the object hit,
  // so no Click is sent.
  if (!isHit || discardClick || hit.object != pressed) return;
  hitPoint = hit.point;
  pressed->Send(UiMessage::Click);
}

}  // namespace game
