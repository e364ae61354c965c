/*
 * Makes a variant of A_CreateFleet whose createAtLocation is always read as a fleet's id.
 */
#include "logic/actions/fleets/LogicActionCreateFleetAtFleet.h"

#include "editor/graph/model/EntityRegistry.h"

namespace game {

LOGIC_KIND(LogicActionCreateFleetAtFleet)

void LogicActionCreateFleetAtFleet::Load(std::string_view save) {
  // The base reads createAtFleet from the save, so it must be set again afterwards.
  A_CreateFleet::Load(save);
  createAtFleet = true;
}

std::vector<std::string> LogicActionCreateFleetAtFleet::GetDisplayName() const {
  return {fleetName, EntityRegistry::GetNameOf(createAtLocation)};
}

}  // namespace game
