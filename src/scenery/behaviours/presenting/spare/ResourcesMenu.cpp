/*
 * Gives the behaviour a table without fields or operations.
 */
#include "scenery/behaviours/presenting/spare/ResourcesMenu.h"

namespace game {

BEHAVIOUR_TABLE(ResourcesMenu) {}

}  // namespace game
