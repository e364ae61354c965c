/*
 * Fades and grows a window by elapsed time: OnEnable notes the start, and OnFrame derives opacity
 * and scale from it until the part reaches 1.
 */
#include "ui/windows/FadeInWindow.h"

#include "scene/Time.h"
#include "ui/services/Theme.h"

namespace game {

using engine::Time;

BEHAVIOUR_TABLE(FadeInWindow) {}

void FadeInWindow::OnEnable() {
  startTime = Time::Unscaled();
  isMoving = true;
  Show(0);
}

// A window hidden halfway is left opaque and at full size, not at the part it had reached.
void FadeInWindow::OnDisable() {
  Show(1);
}

void FadeInWindow::OnFrame() {
  if (!isMoving) return;
  const float part = engine::Clamp01(float(Time::Unscaled() - startTime) / Theme::Get().motion.windowIn);
  Show(part);
  isMoving = part < 1;
  if (!isMoving) Object().Broadcast(UiMessage::ContentsChanged);  // lists clip where they are now
}

void FadeInWindow::Show(float part) {
  Object().SetOpacity(part);
  Place().SetLocalScale({Vec2(engine::Lerp(Theme::Get().motion.windowInSize, 1, part)), 1});
}

}  // namespace game
