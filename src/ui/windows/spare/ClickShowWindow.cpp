/*
 * Shows the listed windows from last to first, so the first in the list is shown last.
 */
#include "ui/windows/spare/ClickShowWindow.h"

namespace game {

BEHAVIOUR_TABLE(ClickShowWindow) {
  table.Fields<&ClickShowWindow::windows>();
  table.Operation<&ClickShowWindow::Click>("Click");
}

void ClickShowWindow::Click() {
  for (size_t i = windows.size(); i-- > 0;)
    if (windows[i]) windows[i]->Show();
}

}  // namespace game
