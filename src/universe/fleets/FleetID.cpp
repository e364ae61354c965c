/*
 * Marks a scene object with a fleet id and looks that mark up from objects below it.
 */
#include "universe/fleets/FleetID.h"

namespace game {

BEHAVIOUR_TABLE(FleetID) {
  table.Fields<&FleetID::fleetID>();
  table.Operation<&FleetID::SetFleetID>("SetFleetID");
}

std::string FleetID::GetFleetID(const engine::SceneObject& t) {
  const FleetID* mark = t.GetUpwards<FleetID>();
  return mark ? mark->fleetID : "";
}

}  // namespace game
