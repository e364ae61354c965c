#include "mission/effects/MoveSky.h"

#include "flight/pilot/PlaneCamera.h"

namespace game {

BEHAVIOUR_TABLE(MoveSky) {
  table.Fields<&MoveSky::mul>();
  table.Order(100);  // after the camera, or the sky would tremble
}

void MoveSky::OnLateFrame() {
  if (PlaneCamera::t) Place().SetPosition(PlaneCamera::t->Place().Position() * mul);
}

}  // namespace game
