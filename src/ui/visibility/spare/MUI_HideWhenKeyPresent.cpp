/*
 * Switches its object off on start if the plain store has an entry under keyID.
 */
#include "ui/visibility/spare/MUI_HideWhenKeyPresent.h"

#include "data/Store.h"

namespace game {

BEHAVIOUR_TABLE(MUI_HideWhenKeyPresent) {
  table.Fields<&MUI_HideWhenKeyPresent::keyID>();
}

void MUI_HideWhenKeyPresent::OnStart() {
  if (engine::Store::Plain().Has(keyID)) Object().SetActive(false);
}

}  // namespace game
