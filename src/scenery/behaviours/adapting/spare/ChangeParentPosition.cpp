/*
 * Moves the target to this object's position, after the delay if there is one, then removes this
 * object.
 */
#include "scenery/behaviours/adapting/spare/ChangeParentPosition.h"

namespace game {

using engine::Routine;
using engine::SceneObject;

BEHAVIOUR_TABLE(ChangeParentPosition) {
  table.Fields<&ChangeParentPosition::parentObject, &ChangeParentPosition::delay>();
}

Routine ChangeParentPosition::Fetch() {
  if (delay > 0) co_await engine::Seconds(delay);
  // With neither a parentObject nor a parent, nothing is moved.
  if (SceneObject* target = parentObject ? parentObject.Get() : Object().Parent())
    target->Place().SetPosition(Place().Position());
  SceneObject::Destroy(&Object());
}

}  // namespace game
