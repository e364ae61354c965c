/*
 * Waits out the whole seconds in a routine begun at the start, then switches on the entire list in
 * one go.
 */
#include "scenery/behaviours/showing/spare/ShowGameObjectDelayed.h"

#include "scenery/behaviours/ObjectLists.h"

namespace game {

using engine::Routine;

BEHAVIOUR_TABLE(ShowGameObjectDelayed) {
  table.Fields<&ShowGameObjectDelayed::delayInSeconds, &ShowGameObjectDelayed::objectToShow>();
}

Routine ShowGameObjectDelayed::ShowLater() {
  co_await engine::Seconds(delayInSeconds);
  SetAllActive(objectToShow, true);
}

}  // namespace game
