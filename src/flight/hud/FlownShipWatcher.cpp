/*
 * Compares the flown ship with the remembered one each frame and reports a change to OnNewShip, if
 * the new ship has weapons.
 */
#include "flight/hud/FlownShipWatcher.h"

#include "combat/weapons/Weapons.h"
#include "flight/pilot/PlayerSquadron.h"

namespace game {

BEHAVIOUR_TABLE(FlownShipWatcher) {}

void FlownShipWatcher::OnFrame() {
  if (body == PlayerSquadron::GetPlaneBody()) return;
  body = PlayerSquadron::GetPlaneBody();
  if (body && body->weapons) OnNewShip(*body->weapons);
}

}  // namespace game
