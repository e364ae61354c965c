/*
 * Waits in a routine begun at the start; a frame count below 1 or a time not above 0 is skipped,
 * so with both at 0 nothing holds the objects back.
 */
#include "scenery/behaviours/showing/spare/DelayedActivateObject.h"

#include "scenery/behaviours/ObjectLists.h"

namespace game {

using engine::Routine;

BEHAVIOUR_TABLE(DelayedActivateObject) {
  table.Fields<&DelayedActivateObject::objects, &DelayedActivateObject::delayLoops, &DelayedActivateObject::delaySec>();
}

Routine DelayedActivateObject::ActivateLater() {
  if (delayLoops >= 1) co_await engine::Frames(delayLoops);
  if (delaySec > 0) co_await engine::Seconds(delaySec);
  SetAllActive(objects, true);
}

}  // namespace game
