/*
 * Passes both the first touch and each move on to the paint screen, and does nothing while no
 * screen has registered itself.
 */
#include "economy/paint/CustomColorGradientSelect.h"

#include "economy/paint/PaintDecalList.h"

namespace game {

BEHAVIOUR_TABLE(CustomColorGradientSelect) {}

void CustomColorGradientSelect::OnSelect() {
  if (PaintDecalList::instance) PaintDecalList::instance->OnClickCustomizedGradientColor();
}

void CustomColorGradientSelect::Move() {
  if (PaintDecalList::instance) PaintDecalList::instance->OnDragCustomizedGradientColor();
}

}  // namespace game
