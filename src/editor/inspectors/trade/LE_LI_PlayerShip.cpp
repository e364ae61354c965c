/*
 * Defines the behaviour tables of two panels, which add no operations.
 */
#include "editor/inspectors/trade/LE_LI_PlayerShip.h"

namespace game {

BEHAVIOUR_TABLE(LE_LI_PlayerShip) {}
BEHAVIOUR_TABLE(LE_LI_PlayerShipFleet) {}

}  // namespace game
