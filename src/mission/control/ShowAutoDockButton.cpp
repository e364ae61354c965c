/*
 * Asks DockingTrigger at intervals and sets the button to match. The start hides it and puts the
 * first look two seconds off, even where docking is already allowed.
 */
#include "mission/control/ShowAutoDockButton.h"

#include "scene/Time.h"
#include "ui/common/Show.h"
#include "universe/docking/DockingTrigger.h"

namespace game {

BEHAVIOUR_TABLE(ShowAutoDockButton) {
  table.Fields<&ShowAutoDockButton::button>();
}

void ShowAutoDockButton::OnFrame() {
  if (engine::Time::Now() >= time) Follow(DockingTrigger::IsDockingAllowed());
}

void ShowAutoDockButton::Follow(bool isAllowed) {
  constexpr double kLookEvery = 2;
  time = engine::Time::Now() + kLookEvery;
  Show(button, isAllowed);
}

}  // namespace game
