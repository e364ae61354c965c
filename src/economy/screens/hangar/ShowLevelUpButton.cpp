/*
 * Shows a button with the number of free skill points, and touches it just when that number
 * changes.
 */
#include "economy/screens/hangar/ShowLevelUpButton.h"

#include "state/player/Skills.h"
#include "ui/common/Show.h"

namespace game {

BEHAVIOUR_TABLE(ShowLevelUpButton) {}

void ShowLevelUpButton::OnFrame() {
  const int free = Skills::GetSkillPoints();
  // The stored count starts at -1, so the first frame writes even a count of 0.
  if (free == std::exchange(shownPoints, free)) return;
  Show(button, free > 0);
  Write(points, fmt::format("+{}", free));
}

}  // namespace game
