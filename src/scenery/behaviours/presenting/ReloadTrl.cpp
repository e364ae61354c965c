/*
 * Gives the behaviour a table without fields or operations.
 */
#include "scenery/behaviours/presenting/ReloadTrl.h"

namespace game {

BEHAVIOUR_TABLE(ReloadTrl) {}

}  // namespace game
