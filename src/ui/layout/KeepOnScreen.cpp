/*
 * Begin fixes the room that a layout is made for, and Fit, run on enabling and in each frame,
 * compares the window's shape with the last one and rescales the layer on a change. Objects given
 * to Keep are moved along with the sides.
 */
#include "ui/layout/KeepOnScreen.h"

#include "core/services/MUI_data.h"
#include "graphics/Screen.h"

namespace game {

BEHAVIOUR_TABLE(KeepOnScreen) {}

namespace {

constexpr float kNarrowestLayout = 4.0f / 3;

void Shift(SceneObject& object, Vec2 by) {
  object.Place().SetLocalPosition(object.Place().LocalPosition() + Vec3(by, 0));
}

}  // namespace

Vec2 KeepOnScreen::Begin(float cameraHeight) {
  fullScale = Place().LocalScale();
  room = Vec2(std::max(engine::Screen::Aspect(), kNarrowestLayout), 1) * (cameraHeight / fullScale.y);
  if (engine::Screen::Aspect() >= kNarrowestLayout) aspect = engine::Screen::Aspect();
  Fit();
  return room;
}

void KeepOnScreen::Keep(SceneObject& object, Vec2 side) {
  std::erase_if(kept, [](const Kept& item) { return !item.object; });
  kept.push_back({object, side});
  // Catches up with the margin so far, as Fit only adds changes to it.
  Shift(object, side * margin);
}

float KeepOnScreen::UnitAt(const SceneObject& control) {
  const auto* const layer = control.GetUpwards<KeepOnScreen>();
  return layer ? layer->Place().Scale().x : MUI_data::scale;
}

void KeepOnScreen::Fit() {
  const float now = engine::Screen::Aspect();
  if (now == aspect || room.y == 0) return;
  aspect = now;
  // A room of 16 by 9 in a 4:3 window gives 0.75. The window then shows 16 by 12 units, so the
  // margin is 0 across and 1.5 up and down.
  const float factor = std::min(aspect * room.y / room.x, 1.0f);
  Place().SetLocalScale(fullScale * factor);  // in depth, too: the thumb buttons are spheres

  const Vec2 seen = Vec2(aspect, 1) * (room.y / factor);
  const Vec2 before = std::exchange(margin, (seen - room) * 0.5f);
  for (const Kept& item : kept)
    if (item.object) Shift(*item.object, item.side * (margin - before));
  Object().Broadcast(UiMessage::ContentsChanged);  // lists clip where they are now
}

}  // namespace game
