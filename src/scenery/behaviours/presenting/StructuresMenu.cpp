/*
 * Gives the behaviour a table without fields or operations.
 */
#include "scenery/behaviours/presenting/StructuresMenu.h"

namespace game {

BEHAVIOUR_TABLE(StructuresMenu) {}

}  // namespace game
