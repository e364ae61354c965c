/*
 * Opens the window on the first visible fleet at this place, or on the one that GetTmpFleet gives
 * for it when nobody is seen there.
 */
#include "universe/screens/JumpLocationIcon.h"

#include "universe/fleets/Fleet.h"
#include "universe/fleets/FleetManager.h"
#include "universe/galaxy/SpaceLocation.h"
#include "universe/screens/FleetWindow.h"

namespace game {

BEHAVIOUR_TABLE(JumpLocationIcon) {
  table.Fields<&JumpLocationIcon::fleetWindow>();
  table.Operation<&JumpLocationIcon::Click>("Click");
}

void JumpLocationIcon::Click() {
  if (!fleetWindow || !spaceLocation) return;
  // Searched at each tap, so fleets that came or left after Setup are taken into account.
  const std::vector<FleetPtr> fleets = FleetManager::GetAllFleets();
  const auto seen = std::ranges::find_if(fleets, [this](const FleetPtr& fleet) {
    return !fleet->IsHidden() && fleet->GetSpaceLocationID(true) == spaceLocation->id;
  });
  fleetWindow->Open(seen == fleets.end() ? FleetManager::GetTmpFleet(*spaceLocation) : *seen);
}

}  // namespace game
