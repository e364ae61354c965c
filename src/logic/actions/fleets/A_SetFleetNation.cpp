/*
 * Changes the nation of an existing fleet, found by its id in all star systems. Without such a
 * fleet nothing happens.
 */
#include "logic/actions/fleets/A_SetFleetNation.h"

#include "logic/files/NationReference.h"
#include "universe/fleets/Fleet.h"
#include "universe/fleets/FleetManager.h"

namespace game {

LOGIC_KIND(A_SetFleetNation)

void A_SetFleetNation::LogicAction_Execute() {
  if (const FleetPtr fleet = FleetManager::GetFleetFromAllSystems(fleetID)) fleet->SetNation(nation);
}

std::string A_SetFleetNation::Save() const {
  return JoinFields(';', fleetID, nation);
}
void A_SetFleetNation::Load(std::string_view save) {
  ReadFields(save, ';', fleetID, nation);
}

std::string A_SetFleetNation::GetIdentifying() const {
  return JoinFields(':', fleetID, NationReference(nation));
}
// The nation passes through a NationReference, the form in which GetIdentifying writes it. It
// starts from the present nation, which is therefore kept if reading leaves the reference
// untouched.
void A_SetFleetNation::SetIdentifying(const std::string& text) {
  NationReference reference(nation);
  ReadFields(text, ':', fleetID, reference);
  nation = reference.nation;
}

}  // namespace game
