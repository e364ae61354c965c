/*
 * Turns each frame of a drag into movement of a view's contents or of one bar. Begin settles which
 * of them on the first accepted frame, and Step keeps to it until End.
 */
#include "ui/scrolling/MUI_ClippedScroll_Drag.h"

#include <utility>

#include "graphics/Camera.h"
#include "graphics/Screen.h"
#include "ui/common/MUI_Input.h"
#include "ui/scrolling/MUI_ClippedScroll.h"

namespace game {

void MUI_ClippedScroll_Drag::Step(MUI_ClippedScroll& view) {
  const Camera* const camera = MUI_Input::GetCamera();
  if (!camera) return End();
  if (!isRunning && !Begin(view)) return;
  // The camera's full height is spread over the screen's: with halfHeight 5 and 1000 pixels, a
  // pixel is 0.01 units.
  const float pixel = 2 * camera->halfHeight / float(engine::Screen::Height());
  const Vec2 moved = MUI_Input::vDrag * pixel / MUI_ClippedScroll::Scale(view.Object(), false);
  if (bar != kNoBar) return view.MoveBar(bar, moved[bar]);
  view.ScrollOffset(moved.x, moved.y);
  if (view.HaveClippedContents() && !ofContents) ofContents = this;
}

bool MUI_ClippedScroll_Drag::Begin(const MUI_ClippedScroll& view) {
  // Where it began counts until it ends, wherever it goes.
  isOutside = isOutside || !view.IsScreenPointInBounds(MUI_Input::dragStart - MUI_Input::vDrag);
  if (isOutside) return false;
  isRunning = true;
  // The exchange uses up the flag, so one press steers one drag. Axis 1 is asked first and wins if
  // both are down.
  bar = std::exchange(isBarDown[1], false) ? 1 : std::exchange(isBarDown[0], false) ? 0 : kNoBar;
  return true;
}

void MUI_ClippedScroll_Drag::End() {
  isRunning = isOutside = false;
  Release();
}

}  // namespace game
