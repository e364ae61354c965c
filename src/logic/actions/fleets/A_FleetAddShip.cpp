/*
 * Adds ships to a fleet that exists already, searched for in all star systems. If none has the id,
 * nothing happens. The lists go through A_CreateFleet::AddShips and so follow its rules.
 */
#include "logic/actions/fleets/A_FleetAddShip.h"

#include "logic/actions/fleets/A_CreateFleet.h"
#include "logic/files/LogicFields.h"
#include "universe/fleets/FleetManager.h"

namespace game {

LOGIC_KIND(A_FleetAddShip)

void A_FleetAddShip::LogicAction_Execute() {
  if (const FleetPtr fleet = FleetManager::GetFleetFromAllSystems(fleetID))
    A_CreateFleet::AddShips(*fleet, ships, count, models);
}

std::string A_FleetAddShip::Save() const {
  return JoinFields(';', fleetID, ships, count, models);
}
void A_FleetAddShip::Load(std::string_view save) {
  ReadFields(save, ';', fleetID, ships, count, models);
}

}  // namespace game
