/*
 * Moves its object to the top of the scene, and can also set a time for its removal.
 */
#include "scenery/behaviours/adapting/spare/DetachOnStart.h"

namespace game {

using engine::SceneObject;

BEHAVIOUR_TABLE(DetachOnStart) {
  table.Fields<&DetachOnStart::destroyTime>();
}

void DetachOnStart::OnStart() {
  Object().SetParent(nullptr);
  if (destroyTime > 0) SceneObject::Destroy(&Object(), destroyTime);
}

}  // namespace game
