/*
 * Treats a touch like a move and passes it to the paint screen, if there is one.
 */
#include "economy/paint/CustomColorHueSelect.h"

#include "economy/paint/PaintDecalList.h"

namespace game {

BEHAVIOUR_TABLE(CustomColorHueSelect) {}

void CustomColorHueSelect::Move() {
  if (PaintDecalList::instance) PaintDecalList::instance->OnClickCustomizedPaletteColor();
}

}  // namespace game
