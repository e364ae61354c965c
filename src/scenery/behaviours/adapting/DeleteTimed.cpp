/*
 * Enters the field `time` in the table of DeleteTimed.
 */
#include "scenery/behaviours/adapting/DeleteTimed.h"

namespace game {

BEHAVIOUR_TABLE(DeleteTimed) {
  table.Fields<&DeleteTimed::time>();
}

}  // namespace game
