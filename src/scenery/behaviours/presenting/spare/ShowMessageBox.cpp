/*
 * Shows a text found by its key, or in plane mode one found by the name of the ship in the hangar.
 */
#include "scenery/behaviours/presenting/spare/ShowMessageBox.h"

#include "core/services/Trl.h"
#include "economy/hangar/PlayerShipsInBase.h"
#include "flight/ship/PlaneBody.h"
#include "ui/windows/MessageBox.h"

namespace game {

BEHAVIOUR_TABLE(ShowMessageBox) {
  table.Fields<&ShowMessageBox::text, &ShowMessageBox::radioText, &ShowMessageBox::plane>();
  table.Operation<&ShowMessageBox::Click>("Click");
}

void ShowMessageBox::Click() {
  if (plane) {
    // Without a ship in the hangar no box opens.
    if (!PlayerShipsInBase::planeBody) return;
    // A ship named Scout is looked up as Scout_D.
    text = Trl::Get(PlayerShipsInBase::planeBody->myName + "_D");
  }
  MessageBox::Show(Trl::Get(text));
}

}  // namespace game
