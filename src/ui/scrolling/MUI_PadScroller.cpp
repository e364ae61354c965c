/*
 * Turns the camera stick into an offset for the listed scrollers, each frame that a joystick is
 * attached and HasStick grants this object the stick. The window is looked up once, in OnStart;
 * without one nothing scrolls.
 */
#include "ui/scrolling/MUI_PadScroller.h"

#include "flight/pad/ControllerInput.h"
#include "flight/pad/ControllerSelectionWindow.h"
#include "scene/Time.h"
#include "ui/scrolling/MUI_ClippedScroll.h"

namespace game {

BEHAVIOUR_TABLE(MUI_PadScroller) {
  table.Fields<&MUI_PadScroller::scrollers>();
}

void MUI_PadScroller::OnStart() {
  parent = Object().GetUpwards<ControllerSelectionWindow>();
}

bool MUI_PadScroller::HasStick() const {
  if (parent->GetSelectedObject() == &Object()) return true;
  return Object().Get<MUI_ClippedScroll>() && parent->IsFocusWindow() && !parent->spaceMap &&
         !ControllerSelectionWindow::HasSelectable(Object());
}

void MUI_PadScroller::OnFrame() {
  if (scrollers.empty() || !parent || !ControllerInput::HaveAttachedJoystick()) return;
  const Vec2 stick = ControllerInput::GetUIBaseCameraVector();
  if (glm::length(stick) < 0.00001f || !HasStick()) return;
  // Unscaled time keeps lists moving when game time is slowed or stopped. A stick vector of length
  // 1 moves them 10 units a second, against its direction.
  const Vec2 way = stick * (-10 * engine::Time::UnscaledDelta());
  for (const Ref<MUI_ClippedScroll>& scroller : scrollers)
    if (scroller) scroller->ScrollOffset(way.x, way.y);
}

}  // namespace game
