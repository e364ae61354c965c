/*
 * Gathers the materials of the listed renderers once, then moves their texture offsets against the
 * drag in each late frame.
 */
#include "scenery/behaviours/moving/spare/ScrollMaterialOffset.h"

#include "ui/common/MUI_Input.h"
#include "ui/scrolling/MUI_Scroll.h"

namespace game {

using engine::Vec2;

BEHAVIOUR_TABLE(ScrollMaterialOffset) {
  table.Fields<&ScrollMaterialOffset::renderers, &ScrollMaterialOffset::instantiate, &ScrollMaterialOffset::speed>();
}

void ScrollMaterialOffset::OnCreate() {
  for (const auto& renderer : renderers) {
    // Empty renderers and slots are left out, as the late frame uses the gathered materials
    // without a check.
    for (size_t slot = 0; renderer && slot < renderer->Materials().size(); ++slot)
      if (renderer->GetMaterial(slot))
        materials.push_back(instantiate ? renderer->OwnMaterial(slot) : renderer->GetMaterial(slot));
  }
}

void ScrollMaterialOffset::OnLateFrame() {
  constexpr float kRange = 256;  // round 0: far offsets would lose their fractions
  if (!MUI_Input::drag || MUI_Scroll::Locked || MUI_Input::vDrag == Vec2(0)) return;
  for (const engine::MaterialPtr& material : materials) {
    const Vec2 offset = material->GetTextureOffset() - MUI_Input::vDrag * speed;
    // The remainder lies between -128 and 128: 130 becomes -126, a whole 256 pictures away, so a
    // repeating texture looks the same.
    material->SetTextureOffset({std::remainder(offset.x, kRange), std::remainder(offset.y, kRange)});
  }
}

}  // namespace game
