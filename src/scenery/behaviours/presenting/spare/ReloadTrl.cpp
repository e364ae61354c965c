/*
 * Gives the behaviour a table without fields or operations.
 */
#include "scenery/behaviours/presenting/spare/ReloadTrl.h"

namespace game {

BEHAVIOUR_TABLE(ReloadTrl) {}

}  // namespace game
