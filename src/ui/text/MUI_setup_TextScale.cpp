/*
 * Sets a text's width scale from its height scale, so that its letters keep their proportions.
 */
#include "ui/text/MUI_setup_TextScale.h"

#include "graphics/Text3D.h"
#include "ui/scrolling/MUI_ClippedScroll.h"

namespace game {

BEHAVIOUR_TABLE(MUI_setup_TextScale) {
  table.Operation<&MUI_setup_TextScale::Calculate>("Calculate");
}

void MUI_setup_TextScale::Calculate() {
  const float height = Place().LocalScale().y;
  const Vec2 parents = MUI_ClippedScroll::Scale(Object(), false);
  // Under parents scaled 2 by 1, a height of 0.2 gives a width of 0.1, which comes out as 0.2.
  Place().SetLocalScale({height * parents.y / parents.x, height, 1});
}

void MUI_setup_TextScale::CalculateAuto() {
  if (Text3D* const text = Object().Get<Text3D>()) {
    text->format.characterSize = 1;
    text->format.fontSize = 30;
  }
  Place().SetLocalScale({Place().LocalScale().y, 0.2f, 1});
  Calculate();
}

}  // namespace game
