/*
 * Gives the behaviour a table without fields or operations.
 */
#include "scenery/behaviours/presenting/EditorWindowSimple.h"

namespace game {

BEHAVIOUR_TABLE(EditorWindowSimple) {}

}  // namespace game
