/*
 * Registers the action that builds ground stations; LogicStation does the work.
 */
#include "logic/actions/fleets/A_Create_Ground_Station.h"

namespace game {

LOGIC_KIND(A_Create_Ground_Station)

}  // namespace game
