/*
 * Works out where guide lines lie on the parent window and moves objects onto them, using the
 * window's local position and its local scale as size.
 */
#include "ui/layout/spare/MUI_window_grid.h"

#include "base/Numbers.h"

namespace game {

BEHAVIOUR_TABLE(MUI_window_grid) {}

void MUI_window_grid::Align() {
  using enum MUI_window_grid_line::eAlign;
  SceneObject* const window = Object().Parent();
  if (!draw || !window) return;
  const Vec3 center = window->Place().LocalPosition(), half = window->Place().LocalScale() * 0.5f;
  for (MUI_window_grid_line& line : lines) {
    const int axis = line.alignTo == center_vertical || line.alignTo == left || line.alignTo == right ? 0 : 1;
    float place = center[axis] + line.margin;
    if (line.alignTo == left || line.alignTo == bottom) place -= half[axis];
    // Margins count inwards: a window 10 wide around 0 with margin 1 has its left line at -4 and
    // its right one at 4.
    if (line.alignTo == right || line.alignTo == top) place = center[axis] + half[axis] - line.margin;
    line.pos = engine::ToText(place);
    // Taking the object out makes the snap happen once; later calls only refresh `pos`.
    const Ref<SceneObject> object = std::exchange(line.alignObject, nullptr);
    if (!object) continue;
    Vec3 position = object->Place().LocalPosition();
    position[axis] = place;
    object->Place().SetLocalPosition(position);
  }
}

}  // namespace game
