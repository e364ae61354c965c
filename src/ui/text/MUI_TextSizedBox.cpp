/*
 * Centres its object on the text's bounds, keeping its depth, and scales it to their size plus
 * padding.
 */
#include "ui/text/MUI_TextSizedBox.h"

#include "graphics/Renderer.h"
#include "ui/scrolling/MUI_ClippedScroll.h"

namespace game {

BEHAVIOUR_TABLE(MUI_TextSizedBox) {
  table.Fields<&MUI_TextSizedBox::textRend, &MUI_TextSizedBox::thisRend>();
}

void MUI_TextSizedBox::Recalculate() {
  if (!textRend) return;
  const Bounds text = textRend->WorldBounds();
  Place().SetPosition({Vec2(text.Center()), Place().Position().z});
  // Bounds are in world units, the scale is local: a text 2 wide under a scale of 2 gives (2 +
  // 0.5) / 2 = 1.25.
  const Vec2 size = (Vec2(text.Size()) + padding) / MUI_ClippedScroll::Scale(Object(), false);
  Place().SetLocalScale({size, Place().LocalScale().z});
  if (std::exchange(firstInit, false) && thisRend) thisRend->SetEnabled(true);
}

}  // namespace game
