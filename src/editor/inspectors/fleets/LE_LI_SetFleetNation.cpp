/*
 * Holds the behaviour tables of two panels whose code is a template.
 */
#include "editor/inspectors/fleets/LE_LI_SetFleetNation.h"

namespace game {

BEHAVIOUR_TABLE(LE_LI_SetFleetNation) {}
BEHAVIOUR_TABLE(LE_LI_ChangeFleetColor) {}

}  // namespace game
