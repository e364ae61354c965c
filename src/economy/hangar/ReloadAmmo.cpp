/*
 * Fills the ammunition of each active ship in two places: in its record and, where the ship has a
 * body in flight, in the cannons mounted there. The price comes from the records alone, through
 * MissingAllAmmoCost. Serve reloads after payment, ReloadAllForFree without it, and both go
 * through Reload.
 */
#include "economy/hangar/ReloadAmmo.h"

#include "combat/weapons/Weapons.h"
#include "economy/hangar/PlayerShipsInBase.h"
#include "flight/pilot/PlaneSteering.h"
#include "flight/pilot/PlayerSquadron.h"
#include "mission/dialogue/Dialogue.h"
#include "state/player/PlayerCargoHelper.h"
#include "state/player/PlayerShip.h"

namespace game {

namespace {

bool LacksAmmo(const Ref<Cannon>& cannon) {
  // An empty cannon handle in the list counts as lacking nothing.
  return cannon && cannon->GetMissingAmmo() > 0;
}

}  // namespace

BEHAVIOUR_TABLE(ReloadAmmo) {
  table.Operation<&ReloadAmmo::ReloadAll>("Click");
}

int ReloadAmmo::MissingAllAmmoCost() {
  int sum = 0;
  for (const PlayerShipPtr& ship : PlayerCargoHelper::GetActiveShipsList()) sum += ship->GetFullReloadPrice();
  return sum;
}

bool ReloadAmmo::Reload() {
  bool wasMissing = false;
  for (const PlayerShipPtr& ship : PlayerCargoHelper::GetActiveShipsList()) {
    // Asked before ReloadAll, which would leave nothing to find; the same order holds for the
    // cannons below.
    wasMissing |= ship->NeedReload();
    ship->ReloadAll();
    const PlaneBody* const flying = PlayerSquadron::GetBodyOf(*ship);
    // A ship without a body, or whose body has no weapons, is done once its record is full.
    if (!flying || !flying->weapons) continue;
    wasMissing |= std::ranges::any_of(flying->weapons->GetCannonsList(), LacksAmmo);
    flying->weapons->ReloadAll();
  }
  PlaneSteering::UpdateAmmoTextsStatic();
  PlayerShipsInBase::RefreshPlayerPlane();
  return wasMissing;
}

void ReloadAmmo::ReloadAllForFree() {
  if (Reload()) Dialogue::Show(kRearmed);
}

const char* ReloadAmmo::Serve() {
  Reload();
  return kRearmed;
}

}  // namespace game
