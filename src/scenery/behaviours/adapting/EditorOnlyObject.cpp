/*
 * Gives EditorOnlyObject a table without fields or operations.
 */
#include "scenery/behaviours/adapting/EditorOnlyObject.h"

namespace game {

BEHAVIOUR_TABLE(EditorOnlyObject) {}

}  // namespace game
