/*
 * Swaps windows on a press: one is hidden, the other shown and, if it has a StationModuleWindow,
 * filled for the module this button was given.
 */
#include "economy/screens/station/StationInfoButton.h"

#include "economy/screens/station/StationModuleWindow.h"
#include "ui/common/Show.h"

namespace game {

BEHAVIOUR_TABLE(StationInfoButton) {
  table.Fields<&StationInfoButton::windowToOpen, &StationInfoButton::windowToClose>();
  table.Operation<&StationInfoButton::Click>("Click");
}

void StationInfoButton::Click() {
  Show(windowToClose, false);
  Show(windowToOpen, true);
  if (auto* const window = windowToOpen ? windowToOpen->Get<StationModuleWindow>() : nullptr) window->Setup(ship);
}

}  // namespace game
