/*
 * Registers a nation for a fleet's id with FleetColor, without looking the fleet up or changing
 * its own nation.
 */
#include "logic/actions/fleets/A_ChangeFleetColor.h"

#include "logic/files/NationReference.h"
#include "universe/fleets/FleetColor.h"

namespace game {

LOGIC_KIND(A_ChangeFleetColor)

void A_ChangeFleetColor::LogicAction_Execute() {
  FleetColor::Add(fleetID, nation);
}

// The separator here is '|', and Load must split at the same one, in the same order of fields.
std::string A_ChangeFleetColor::Save() const {
  return JoinFields('|', fleetID, nation);
}
void A_ChangeFleetColor::Load(std::string_view save) {
  ReadFields(save, '|', fleetID, nation);
}

std::string A_ChangeFleetColor::GetIdentifying() const {
  return JoinFields(':', fleetID, NationReference(nation));
}

}  // namespace game
