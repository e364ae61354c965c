/*
 * Enters the delay before removal in the behaviour's table.
 */
#include "scenery/behaviours/adapting/spare/DeleteTimed.h"

namespace game {

BEHAVIOUR_TABLE(DeleteTimed) {
  table.Fields<&DeleteTimed::time>();
}

}  // namespace game
