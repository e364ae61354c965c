/*
 * Zooms the map of the system by scaling its object and shifting the content above it. Process
 * does all that follows from a new zoom: it updates MapLayout, the limits of scrolling, the signs
 * and the fleets' paths. OnFrame feeds it the input.
 */
#include "universe/screens/ZoomMap.h"

#include "flight/pad/ControllerInput.h"
#include "scene/Time.h"
#include "ui/common/MUI_Input.h"
#include "ui/scrolling/MUI_Scroll.h"
#include "universe/screens/FleetIcon.h"
#include "universe/screens/FleetsPaths.h"
#include "universe/screens/MapLayout.h"

namespace game {

BEHAVIOUR_TABLE(ZoomMap) {
  table.Fields<&ZoomMap::min, &ZoomMap::max, &ZoomMap::resetOnDisable, &ZoomMap::room>();
}

float ZoomMap::GetInput() {
  float change = MUI_Input::zoom ? MUI_Input::zoomVal : 0;
  if (!ControllerInput::HaveUIInputFromJoystick()) return change;
  // A held button replaces the gesture's value, and if both are held the second one wins.
  if (ControllerInput::GetUIActionPrevHold()) change = engine::Time::UnscaledDelta() * padSpeedZoom;
  if (ControllerInput::GetUIActionNextHold()) change = -engine::Time::UnscaledDelta() * padSpeedZoom;
  return change;
}

void ZoomMap::OnFrame() {
  // OnDisable resets only the number. The first frame after enabling applies it to the map and to
  // the signs made meanwhile.
  if (updateAfterEnable) {
    updateAfterEnable = false;
    Process(0);
    return;
  }
  const float change = GetInput();
  if (change != 0 && !MUI_Scroll::Locked) Process(change);
}

void ZoomMap::Process(float zoomVal) {
  SceneObject* const content = Object().Parent();
  if (!content) return;
  // The position is taken back to a zoom of 1 and then enlarged again: 2 at a zoom of 2 becomes 3
  // at a zoom of 3. As zoom divides here, min has to stay above zero.
  const Vec3 base = content->Place().LocalPosition() / zoom;
  zoom = std::clamp(zoom + zoomVal * 0.5f, min, max);
  MapLayout::SetZoom(zoom);
  Place().SetLocalScale({MapLayout::Scale(), MapLayout::Scale(), 1});
  content->Place().SetLocalPosition(base * zoom);
  LimitScroll();
  ScaleSigns();
  FleetsPaths::Redraw();
}

// The map's edges stop at those of the view.
void ZoomMap::LimitScroll() {
  MUI_Scroll* const scroll = Object().Parent()->Get<MUI_Scroll>();
  if (!scroll) return;
  // Up to a zoom of 1 there is nothing to scroll; at 3 it is twice the room.
  scroll->SetSize(room * std::max(zoom - 1, 0.0f));
  scroll->UpdateZoom();
}

void ZoomMap::ScaleSigns() {
  const float size = MapLayout::SignScale();
  for (const SceneObject* container : Object().Children()) {
    for (SceneObject* sign : container->Children()) {
      if (sign->Tag() == kSign) sign->Place().SetLocalScale(size);
      if (FleetIcon* const fleet = sign->Get<FleetIcon>()) fleet->ShowNear(zoom > kFarthestWithDetails);
    }
  }
}

void ZoomMap::OnDisable() {
  if (!resetOnDisable) return;
  zoom = 1;
}

}  // namespace game
