/*
 * Applies the frame's zoom input to the scale of its object, held between min and max, and tells
 * the scroll on the same object.
 */
#include "ui/scrolling/spare/MUI_zoom.h"

#include "graphics/Renderer.h"
#include "ui/common/MUI_Input.h"
#include "ui/scrolling/MUI_Scroll.h"

namespace game {

BEHAVIOUR_TABLE(MUI_zoom) {
  table.Fields<&MUI_zoom::hideOnStart, &MUI_zoom::min, &MUI_zoom::max, &MUI_zoom::mid, &MUI_zoom::speed>();
}

void MUI_zoom::OnCreate() {
  Renderer* const renderer = Object().Get<Renderer>();
  if (hideOnStart && renderer) renderer->SetEnabled(false);
  scroll = Object().Get<MUI_Scroll>();
}

void MUI_zoom::OnStart() {
  if (mid != 1) SetScale(mid);
}

void MUI_zoom::OnFrame() {
  if (MUI_Input::zoom) SetScale(Place().LocalScale().x + MUI_Input::zoomVal * speed * 0.1f);
}

void MUI_zoom::SetScale(float wanted) {
  const float scale = std::clamp(wanted, min, max);
  // The position grows with the scale, so the old scale must still be readable here: from scale 1
  // to 1.5 an x of 2 becomes 3.
  Place().SetLocalPosition(Place().LocalPosition() / Place().LocalScale().x * scale);
  Place().SetLocalScale(scale);
  if (scroll) scroll->UpdateZoom();
}

}  // namespace game
