/*
 * Shortens a heading's rule to the width its text leaves free, or hides it if none is left.
 */
#include "ui/text/RuleAfterText.h"

#include "graphics/Text3D.h"

namespace game {

BEHAVIOUR_TABLE(RuleAfterText) {
  table.Fields<&RuleAfterText::rule, &RuleAfterText::width>();
  table.Operation<&RuleAfterText::Arrange>(UiMessage::kTextChanged);
}

void RuleAfterText::Arrange() {
  constexpr float kGap = 0.25f;
  const Text3D* const text = Object().Get<Text3D>();
  if (!text || !rule) return;
  const float length = width - engine::TextLayout::Size(text->text, text->format).x - kGap;
  rule->SetActive(length > 0);
  Vec3 place = rule->Place().LocalPosition();
  // The rule is placed by its middle: at x 0, width 10 and length 4 it spans 6 to 10.
  place.x = Place().LocalPosition().x + width - length / 2;
  rule->Place().SetLocalPosition(place);
  rule->Place().SetLocalScale({length / width, 1, 1});
}

}  // namespace game
