/*
 * Copies the hint that Fade holds into its own text object at creation and, if `changeOnEnable` is
 * set, makes Fade change that shared hint at each enabling.
 */
#include "mission/dialogue/spare/HintText.h"

#include "graphics/Text3D.h"
#include "mission/dialogue/Fade.h"

namespace game {

BEHAVIOUR_TABLE(HintText) {
  table.Fields<&HintText::changeOnEnable>();
}

void HintText::OnCreate() {
  if (Text3D* const shown = Object().Get<Text3D>()) shown->text = Fade::text;
}

void HintText::OnEnable() {
  Text3D* const shown = Object().Get<Text3D>();
  if (!changeOnEnable || !shown) return;
  Fade::ChangeHint();
  shown->text = Fade::text;
  Object().Send(UiMessage::TextChanged);
}

}  // namespace game
