/*
 * A click shows the help layer in target, or does nothing if none is set.
 */
#include "ui/help/WindowHelperButton.h"

namespace game {

BEHAVIOUR_TABLE(WindowHelperButton) {
  table.Fields<&WindowHelperButton::target>();
  table.Operation<&WindowHelperButton::Click>("Click");
}

void WindowHelperButton::Click() {
  if (target) target->Show();
}

}  // namespace game
