/*
 * Remembers the last flight time, which Redraw passes on again, and skips icons that no longer
 * exist.
 */
#include "universe/screens/FleetsPaths.h"

#include "universe/screens/FleetIcon.h"

namespace game {

void FleetsPaths::AddIcon(FleetIcon& fi) {
  fleetIcons.push_back(fi);
}

void FleetsPaths::Update(int flyTime) {
  lastFlyTime = flyTime;
  for (const Ref<FleetIcon>& icon : fleetIcons)
    if (icon) icon->UpdatePath(flyTime);
}

}  // namespace game
