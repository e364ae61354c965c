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
  std::vector<FleetPtr> there = FleetManager::GetAllFleets();
  std::erase_if(there, [this](const FleetPtr& fleet) { return fleet->GetSpaceLocationID(true) != spaceLocation->id; });
  if (there.empty()) return fleetWindow->Open(FleetManager::GetTmpFleet(*spaceLocation));
  const auto seen = std::ranges::find(there, false, &Fleet::IsHidden);
  if (seen != there.end()) fleetWindow->Open(*seen);
}

}  // namespace game
