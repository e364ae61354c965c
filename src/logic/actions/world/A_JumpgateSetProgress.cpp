/*
 * Execution stores the new progress in the gate and, from 100 percent on, also enters its wormhole
 * and frees the ships parked at the site. Lower values change only the percentage.
 */
#include "logic/actions/world/A_JumpgateSetProgress.h"

#include "base/Log.h"
#include "logic/files/LogicFields.h"
#include "state/player/Player.h"
#include "state/player/PlayerShip.h"
#include "universe/galaxy/JumpedWormholes.h"
#include "universe/travel/JumpGates.h"

namespace game {

LOGIC_KIND(A_JumpgateSetProgress)

void A_JumpgateSetProgress::LogicAction_Execute() {
  engine::Log::Warning(fmt::format("Jumpgate Progress:{}", progress));
  // This comes before the search for the gate, so the wormhole is entered even when no gate has
  // this ID.
  if (progress > 99) JumpedWormholes::Add(fleetID);
  const JumpGatePtr gate = JumpGates::Get(fleetID);
  if (!gate) return;
  gate->SetPercent(progress);
  if (progress <= 99) return;
  // A finished gate has no hangar: what was parked there flies with the fleet again.
  for (const PlayerShipPtr& ship : Player::planes) {
    // Ships that can fly already and ships docked at another fleet stay as they are.
    if (ship->CanFly() || ship->dockFleetID != fleetID) continue;
    ship->state = 1;
    // The ship moves to the fleet where the player is docked, as the site no longer holds it.
    ship->DockToFleet(Player::dockFleetID);
  }
}

std::string A_JumpgateSetProgress::Save() const {
  return JoinFields(';', fleetID, progress);
}
void A_JumpgateSetProgress::Load(std::string_view save) {
  ReadFields(save, ';', fleetID, progress);
}

std::string A_JumpgateSetProgress::GetIdentifying() const {
  return fleetID.empty() ? "" : JoinFields(':', fleetID, progress);
}

}  // namespace game
