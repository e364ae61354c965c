/*
 * Lays a frame around a control and switches its look. PutAround measures the control in the
 * world, turns that into a local size and place, and has the border cut anew. SetIndex decides
 * what a tap on the frame calls and with which number.
 */
#include "ui/help/WindowHelperFrame.h"

#include "graphics/Renderer.h"
#include "physics/Collider.h"
#include "ui/buttons/MUI_click_CallFunction_Int.h"
#include "ui/help/WindowHelperFactory.h"
#include "ui/layout/MUI_setup_SliceCorners.h"
#include "ui/scrolling/MUI_ClippedScroll.h"

namespace game {

BEHAVIOUR_TABLE(WindowHelperFrame) {
  table.Fields<&WindowHelperFrame::slicer, &WindowHelperFrame::caller, &WindowHelperFrame::renderer,
               &WindowHelperFrame::collider, &WindowHelperFrame::icon>();
}

void WindowHelperFrame::SetIndex(SceneObject& target, int idx) {
  if (!caller) return;
  caller->MUI_SetGameObject(&target);
  caller->MUI_SetParam(idx);
}

void WindowHelperFrame::SetSize(Vec3 size) {
  if (renderer) renderer->Place().SetLocalScale(size);
  // For a size of 4 by 2 the icon goes to (2, 1), the upper right corner, and keeps its depth.
  if (icon) icon->Place().SetLocalPosition({size.x / 2, size.y / 2, icon->Place().LocalPosition().z});
}

void WindowHelperFrame::PutAround(const Collider& control) {
  const Bounds bounds = control.WorldBounds();  // right also while the control is off
  // Bounds are in world units: a control 3 wide under a scale of 0.5 needs a local width of 6.
  SetSize({Vec2(bounds.Size()) / MUI_ClippedScroll::Scale(Object(), false), 1});
  Place().SetPosition(bounds.Center());
  // Drops the control's depth, so that the frame stays in its holder's plane.
  Place().SetLocalPosition({Vec2(Place().LocalPosition()), 0});
  // Comes after SetSize, because the slicer reads the new scale.
  Fit();
}

void WindowHelperFrame::Fit() {
  if (slicer) slicer->Calculate();
}

void WindowHelperFrame::Toggle(bool toggle) {
  if (renderer)
    renderer->SetMaterial(toggle ? WindowHelperFactory::MaterialEnabled() : WindowHelperFactory::MaterialDisabled());
}

void WindowHelperFrame::ToggleIcon(bool toggle) {
  if (icon) icon->SetActive(toggle);
}

void WindowHelperFrame::ToggleCollider(bool toggle) {
  if (collider) collider->SetEnabled(toggle);
}

}  // namespace game
