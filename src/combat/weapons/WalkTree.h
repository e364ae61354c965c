// Visits an object and all below it, depth first and in the order of the children, inactive ones too.
#pragma once

#include "scene/SceneObject.h"

namespace game {

// `visit` answers whether to go on below the object that it was given.
template <class Visit>
void WalkTree(engine::SceneObject& object, Visit visit) {
  if (!visit(object)) return;
  for (engine::SceneObject* child : object.Children()) WalkTree(*child, visit);
}

}  // namespace game
