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

void MUI_PadScroller::OnFrame() {
  if (scrollers.empty() || !parent || parent->GetSelectedObject() != &Object()) return;
  if (!ControllerInput::HaveAttachedJoystick()) return;
  const Vec2 stick = ControllerInput::GetUIBaseCameraVector();
  if (glm::length(stick) < 0.00001f) return;
  const Vec2 way = stick * (-10 * engine::Time::UnscaledDelta());
  for (const Ref<MUI_ClippedScroll>& scroller : scrollers)
    if (scroller) scroller->ScrollOffset(way.x, way.y);
}

}  // namespace game
