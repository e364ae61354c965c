#include "universe/screens/JumpLocationIcon.h"

#include "universe/fleets/FleetManager.h"
#include "universe/screens/FleetWindow.h"

namespace game {

BEHAVIOUR_TABLE(JumpLocationIcon) {
  table.Fields<&JumpLocationIcon::fleetWindow>();
  table.Operation<&JumpLocationIcon::Click>("Click");
}

void JumpLocationIcon::Click() {
  if (fleetWindow && spaceLocation) fleetWindow->Open(FleetManager::GetTmpFleet(*spaceLocation));
}

}  // namespace game
