/*
 * Registers the action that builds space stations; LogicStation does the work.
 */
#include "logic/actions/fleets/A_Create_Space_Station.h"

namespace game {

LOGIC_KIND(A_Create_Space_Station)

}  // namespace game
