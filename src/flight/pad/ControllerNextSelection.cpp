/*
 * Lists the four links in the behaviour table and picks one by the larger part of a direction, so
 * (2, 1) leads right and (1, -1) to the bottom.
 */
#include "flight/pad/ControllerNextSelection.h"

namespace game {

BEHAVIOUR_TABLE(ControllerLinks) {
  table.Fields<&ControllerLinks::left, &ControllerLinks::right, &ControllerLinks::top, &ControllerLinks::bottom>();
}
BEHAVIOUR_TABLE(ControllerNextSelection) {}
BEHAVIOUR_TABLE(ControllerNextBlockedSelection) {}

SceneObject* ControllerLinks::Towards(Vec2 direction) const {
  if (std::abs(direction.y) < std::abs(direction.x)) return (direction.x > 0 ? right : left).Get();
  return (direction.y > 0 ? top : bottom).Get();
}

}  // namespace game
