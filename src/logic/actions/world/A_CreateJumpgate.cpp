/*
 * Execution makes two things under one fleetID: a fleet with the jump gate as its ship, and the
 * JumpGate record with price and progress. Other actions find the record again by that ID. The
 * names for the editor come from the wormhole at the chosen place and do not depend on the
 * execution.
 */
#include "logic/actions/world/A_CreateJumpgate.h"

#include "base/Log.h"
#include "logic/actions/fleets/A_CreateFleet.h"
#include "logic/files/LogicFields.h"
#include "universe/fleets/Fleet.h"
#include "universe/fleets/FleetManager.h"
#include "universe/galaxy/JumpedWormholes.h"
#include "universe/galaxy/SpaceMap.h"
#include "universe/galaxy/StarSystem.h"
#include "universe/travel/JumpGates.h"

namespace game {

LOGIC_KIND(A_CreateJumpgate)

void A_CreateJumpgate::LogicAction_Execute() {
  const StarSystemPtr system = SpaceMap::GetDefaultStarSystem();
  // The place is checked before anything is made, so a wrong one leaves neither a fleet nor a gate
  // behind.
  if (!system || !system->GetLocation(createAtLocation))
    return engine::Log::Error(fmt::format("The place {} of the gate {} does not exist", createAtLocation, fleetID));
  const auto fleet = std::make_shared<Fleet>(fleetID, createAtLocation, eFleetState::known, true);
  fleet->SetNation(nation);
  fleet->AddShips(eShip::jumpGate, 1, -1);
  fleet->SetName("tJumpgate");
  FleetManager::Add(fleet);
  // A gate that starts at 100 percent is finished, so its wormhole is entered at once; for others
  // A_JumpgateSetProgress does it later.
  if (percent > 99) JumpedWormholes::Add(fleetID);
  JumpGates::Add(std::make_shared<JumpGate>(fleetID, price, percent, 0));
}

std::string A_CreateJumpgate::Save() const {
  return JoinFields(';', fleetID, createAtLocation, price, percent, nation);
}
void A_CreateJumpgate::Load(std::string_view save) {
  ReadFields(save, ';', fleetID, createAtLocation, price, percent, nation);
  price = std::max(price, 0);
}

std::vector<std::string> A_CreateJumpgate::GetDisplayName() const {
  // SystemID is not part of the saved text; it must have been set through SetSystemID for the
  // names to be found.
  const std::string here = fmt::format("S{}", SystemID);
  const WormholePtr link = createAtLocation.empty() ? nullptr : SpaceMap::GetWormhole(here, createAtLocation);
  if (!link) return {};
  const StarSystemPtr from = SpaceMap::GetStarSystem(here);
  // This system may be either end of the wormhole, so the other end is taken as the goal.
  const StarSystemPtr to = SpaceMap::GetStarSystem(link->system_A_ID == here ? link->system_B_ID : link->system_A_ID);
  if (!from || !to) return {};
  return {from->GetMyName(), to->GetMyName()};
}

std::string A_CreateJumpgate::GetName() const {
  // Without a known wormhole the list is empty, and so is the name.
  return engine::Join(GetDisplayName(), " - ");
}

EntityKind A_CreateJumpgate::GetMaskType() const {
  return EntityKind::Of<A_CreateFleet>();
}

}  // namespace game
