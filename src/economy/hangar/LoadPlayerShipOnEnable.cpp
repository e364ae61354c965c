/*
 * Each enabling rebuilds the ship at the current index from its record, once PlayerShipsInBase has
 * its stand.
 */
#include "economy/hangar/LoadPlayerShipOnEnable.h"

#include "economy/hangar/PlayerShipsInBase.h"

namespace game {

BEHAVIOUR_TABLE(LoadPlayerShipOnEnable) {}

void LoadPlayerShipOnEnable::OnEnable() {
  PlayerShipsInBase::RefreshPlayerPlane();
}

}  // namespace game
