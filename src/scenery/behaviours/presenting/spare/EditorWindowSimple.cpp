/*
 * Gives the behaviour a table without fields or operations.
 */
#include "scenery/behaviours/presenting/spare/EditorWindowSimple.h"

namespace game {

BEHAVIOUR_TABLE(EditorWindowSimple) {}

}  // namespace game
