/*
 * Registers the holder of the steering requests, with an empty table.
 */
#include "flight/pilot/ShipSteeringInterface.h"

namespace game {

BEHAVIOUR_TABLE(ShipSteeringInterface) {}

}  // namespace game
