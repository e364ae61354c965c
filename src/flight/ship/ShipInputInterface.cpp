/*
 * Registers the pilot's input with an empty table of fields.
 */
#include "flight/ship/ShipInputInterface.h"

namespace game {

BEHAVIOUR_TABLE(ShipInputInterface) {}

}  // namespace game
