/*
 * Moves the texture offset of the object's own material in each late frame, starting from the
 * offset found at creation.
 */
#include "editor/graph/edges/spare/AutoScrollMaterialOffset.h"

#include "graphics/Renderer.h"
#include "scene/Time.h"

namespace game {

BEHAVIOUR_TABLE(AutoScrollMaterialOffset) {
  table.Fields<&AutoScrollMaterialOffset::speedX>();
}

void AutoScrollMaterialOffset::OnCreate() {
  renderer = Object().Get<Renderer>();
  if (renderer) offset = renderer->OwnMaterial()->GetTextureOffset();
}

void AutoScrollMaterialOffset::OnLateFrame() {
  if (!renderer) return;
  // Scaled by the frame time, so the speed does not depend on the frame rate.
  offset.x += engine::Time::Delta() * speedX;
  renderer->OwnMaterial()->SetTextureOffset(offset);
}

}  // namespace game
