/*
 * Looks a fleet up in all star systems and orders it to fly to the fleet with the target id. Only
 * the fleet that flies is looked up here; the target is passed on as an id.
 */
#include "logic/actions/fleets/A_SendFleet.h"

#include "base/Log.h"
#include "logic/files/LogicFields.h"
#include "universe/fleets/Fleet.h"
#include "universe/fleets/FleetManager.h"

namespace game {

LOGIC_KIND(A_SendFleet)

void A_SendFleet::LogicAction_Execute() {
  if (const FleetPtr fleet = FleetManager::GetFleetFromAllSystems(fleetID)) {
    fleet->FlyToFleet(targetFleetID);
  } else {
    // A missing fleet is only logged and the order is dropped.
    engine::Log::Info("-----A_Send_Fleet - fleetnotFound id: " + fleetID);
  }
}

std::string A_SendFleet::Save() const {
  return JoinFields(';', fleetID, targetFleetID);
}
void A_SendFleet::Load(std::string_view save) {
  ReadFields(save, ';', fleetID, targetFleetID);
}

std::string A_SendFleet::GetIdentifying() const {
  return JoinFields(':', fleetID, targetFleetID);
}
// Splits at ':' what GetIdentifying joined, whereas saves use ';'.
void A_SendFleet::SetIdentifying(const std::string& text) {
  ReadFields(text, ':', fleetID, targetFleetID);
}

}  // namespace game
