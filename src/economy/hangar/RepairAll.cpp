/*
 * Mends each active ship in its record and, if it is flying with a living hull, on that hull too.
 * The price is the sum of the records' repair costs. It also decides where keys and pads start:
 * Print makes this button the first selected while a repair costs something, and puts the usual
 * one back when it does not.
 */
#include "economy/hangar/RepairAll.h"

#include "combat/hulls/Hull.h"
#include "economy/hangar/PlayerShipsInBase.h"
#include "flight/pad/ControllerSelectionWindow.h"
#include "flight/pilot/PlayerSquadron.h"
#include "flight/ship/PlaneSmoke.h"
#include "mission/dialogue/Dialogue.h"
#include "state/player/PlayerCargoHelper.h"
#include "state/player/PlayerShip.h"

namespace game {

BEHAVIOUR_TABLE(RepairAll) {
  table.Operation<&RepairAll::RepairNow>("Click");
}

// With a damaged ship, keys and pads start here and not at the button that undocks.
void RepairAll::Print() {
  StationService::Print();
  auto* const keys = Object().GetUpwards<ControllerSelectionWindow>();
  if (!keys) return;
  // Kept only the first time: on a later Print the default may already be this button, and the way
  // back to the usual start would be lost.
  if (!usualStart) usualStart = keys->defaultFirstSelected;
  keys->SetDefaultFirstSelected(GetRepairCost() > 0 ? &Object() : usualStart.Get());
}

int RepairAll::GetRepairCost() {
  int sum = 0;
  for (const PlayerShipPtr& ship : PlayerCargoHelper::GetActiveShipsList()) sum += ship->GetRepairCost();
  return sum;
}

bool RepairAll::Repair() {
  bool wasDamaged = false;
  for (const PlayerShipPtr& ship : PlayerCargoHelper::GetActiveShipsList()) {
    // With |= the call on the right runs for each ship, even when an earlier one was damaged; a ||
    // here would skip repairs.
    wasDamaged |= ship->FinishRepair();
    const PlaneBody* const flying = PlayerSquadron::GetBodyOf(*ship);
    Hull* const hull = flying ? flying->Object().Get<Hull>() : nullptr;
    // A hull that is no longer alive is left as it is; only the ship's record was repaired.
    if (!hull || !hull->IsAlive()) continue;
    // Damage is read before RepairHull, so that the result tells what was found.
    wasDamaged |= hull->GetDamage() > 0;
    hull->RepairHull();
    if (flying->smoke) flying->smoke->EndSmoke1();
  }
  PlayerShipsInBase::RefreshPlayerPlane();
  return wasDamaged;
}

void RepairAll::RepairAllForFree() {
  if (Repair()) Dialogue::Show(kRepaired);
}

const char* RepairAll::Serve() {
  Repair();
  return kRepaired;
}

}  // namespace game
