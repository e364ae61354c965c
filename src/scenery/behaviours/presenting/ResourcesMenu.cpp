/*
 * Gives the behaviour a table without fields or operations.
 */
#include "scenery/behaviours/presenting/ResourcesMenu.h"

namespace game {

BEHAVIOUR_TABLE(ResourcesMenu) {}

}  // namespace game
