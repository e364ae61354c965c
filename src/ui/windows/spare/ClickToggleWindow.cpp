/*
 * Toggles the listed windows from last to first, testing each only at its turn, since an earlier
 * Hide may have shown its caller.
 */
#include "ui/windows/spare/ClickToggleWindow.h"

namespace game {

BEHAVIOUR_TABLE(ClickToggleWindow) {
  table.Fields<&ClickToggleWindow::windows>();
  table.Operation<&ClickToggleWindow::Click>("Click");
}

void ClickToggleWindow::Click() {
  for (size_t i = windows.size(); i-- > 0;)
    if (windows[i]) windows[i]->IsVisible() ? windows[i]->Hide() : windows[i]->Show();
}

}  // namespace game
