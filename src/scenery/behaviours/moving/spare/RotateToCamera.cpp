/*
 * Looks each frame along the line from the camera to the object, if there is a chase camera.
 */
#include "scenery/behaviours/moving/spare/RotateToCamera.h"

#include "flight/pilot/PlaneCamera.h"

namespace game {

BEHAVIOUR_TABLE(RotateToCamera) {}

void RotateToCamera::OnFrame() {
  if (PlaneCamera::t) Place().SetTurn(engine::LookAlong(Place().Position() - PlaneCamera::t->Place().Position()));
}

}  // namespace game
