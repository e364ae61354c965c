/*
 * Measures the text whenever it changes and moves the icon to its left.
 */
#include "ui/text/IconBeforeText.h"

#include "graphics/Text3D.h"

namespace game {

BEHAVIOUR_TABLE(IconBeforeText) {
  table.Fields<&IconBeforeText::icon, &IconBeforeText::distance, &IconBeforeText::widestText>();
  table.Operation<&IconBeforeText::Arrange>(UiMessage::kTextChanged);
}

void IconBeforeText::Arrange() {
  const Text3D* const text = Object().Get<Text3D>();
  if (!text || !icon) return;
  const float width = std::min(engine::TextLayout::Size(text->text, text->format).x, widestText);
  Vec3 place = icon->Place().LocalPosition();
  // A text at 0 that is 0.8 wide, with a distance of 0.1, puts the icon at -0.5. Both positions
  // are local, so icon and text need parents with matching coordinates.
  place.x = Place().LocalPosition().x - width / 2 - distance;
  icon->Place().SetLocalPosition(place);
}

}  // namespace game
