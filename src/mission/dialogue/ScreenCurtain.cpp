/*
 * Works out each frame how opaque the neighbouring screens may be, as the product of a value that
 * slides with the dialogue and one that follows the hint, and sets it on those that have a
 * KeepOnScreen.
 */
#include "mission/dialogue/ScreenCurtain.h"

#include "input/TapGuard.h"
#include "mission/dialogue/Dialogue.h"
#include "mission/dialogue/Fade.h"
#include "scene/Time.h"
#include "ui/layout/KeepOnScreen.h"

namespace game {

BEHAVIOUR_TABLE(ScreenCurtain) {}

namespace {

constexpr float kCurtainSeconds = 0.15f;
constexpr float kReadable = 0.6f;  // how opaque words must be

bool IsScenery(const SceneObject* object) {
  return object->Tag() == ScreenCurtain::kScenery;
}

void SetOpacityOfControls(SceneObject& screen, float opacity) {
  if (std::ranges::none_of(screen.Children(), IsScenery)) return screen.SetOpacity(opacity);
  for (SceneObject* const child : screen.Children())
    if (!IsScenery(child)) child->SetOpacity(opacity);
}

}  // namespace

void ScreenCurtain::OnLateFrame() {
  // A frame of 0.03 s gives a step of 0.2, so five of them hide the screens. Unscaled time keeps
  // this going while the game is paused.
  const float step = engine::Time::UnscaledDelta() / kCurtainSeconds;
  besideDialogue = engine::Clamp01(besideDialogue + (Dialogue::IsVisible() ? -step : step));
  const float besideHint = Fade::RoomBesideHint();
  if (besideHint < kReadable && Dialogue::IsVisible()) engine::TapGuard::Raise();  // nothing is answered unseen

  const float before = std::exchange(shown, besideDialogue * besideHint);
  // Full opacity has to be written once, so work stops only at the second frame in a row at 1.
  if ((shown == 1 && before == 1) || !Object().Parent()) return;
  Object().SetOpacity(besideHint);
  for (SceneObject* const screen : Object().Parent()->Children())
    if (screen != &Object() && screen != above && screen->Get<KeepOnScreen>()) SetOpacityOfControls(*screen, shown);
}

}  // namespace game
