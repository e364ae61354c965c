/*
 * Hides the listed windows from last to first on a click, skipping empty references.
 */
#include "ui/windows/spare/ClickHideWindow.h"

namespace game {

BEHAVIOUR_TABLE(ClickHideWindow) {
  table.Fields<&ClickHideWindow::windows>();
  table.Operation<&ClickHideWindow::Click>("Click");
}

void ClickHideWindow::Click() {
  for (size_t i = windows.size(); i-- > 0;)
    if (windows[i]) windows[i]->Hide();
}

}  // namespace game
