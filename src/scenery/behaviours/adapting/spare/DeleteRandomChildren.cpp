/*
 * On creation, destroys the children if there are two or more, and keeps the object itself.
 */
#include "scenery/behaviours/adapting/spare/DeleteRandomChildren.h"

namespace game {

using engine::SceneObject;

BEHAVIOUR_TABLE(DeleteRandomChildren) {}

void DeleteRandomChildren::OnCreate() {
  if (Object().ChildCount() < 2) return;
  for (SceneObject* child : Object().Children()) SceneObject::Destroy(child);
}

}  // namespace game
