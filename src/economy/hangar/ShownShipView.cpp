/*
 * Prints once on enabling, then compares the hangar's revision each frame and prints again when it
 * differs.
 */
#include "economy/hangar/ShownShipView.h"

#include "economy/hangar/PlayerShipsInBase.h"

namespace game {

BEHAVIOUR_TABLE(ShownShipView) {}

void ShownShipView::OnFrame() {
  if (printed != PlayerShipsInBase::revision) Follow();
}

void ShownShipView::Follow() {
  // Noted before Print, so a change of revision during printing is still seen on the next frame.
  printed = PlayerShipsInBase::revision;
  Print();
}

}  // namespace game
