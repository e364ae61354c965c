/*
 * Takes over the chase camera's turn each frame; without a camera it keeps its own.
 */
#include "scenery/behaviours/moving/spare/RotateWithCamera.h"

#include "flight/pilot/PlaneCamera.h"

namespace game {

BEHAVIOUR_TABLE(RotateWithCamera) {}

void RotateWithCamera::OnFrame() {
  if (PlaneCamera::t) Place().SetTurn(PlaneCamera::t->Place().Turn());
}

}  // namespace game
