/*
 * Has no settings to enter, so the table is empty.
 */
#include "scenery/behaviours/adapting/spare/EditorOnlyObject.h"

namespace game {

BEHAVIOUR_TABLE(EditorOnlyObject) {}

}  // namespace game
