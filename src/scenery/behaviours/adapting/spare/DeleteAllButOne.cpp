/*
 * Picks a child at the start and removes the rest with the object; without children the object
 * stays.
 */
#include "scenery/behaviours/adapting/spare/DeleteAllButOne.h"

#include "base/Random.h"

namespace game {

using engine::Random;
using engine::SceneObject;

BEHAVIOUR_TABLE(DeleteAllButOne) {}

void DeleteAllButOne::OnStart() {
  if (Object().ChildCount() == 0) return;
  // Moved out first, or it would be destroyed along with its parent.
  Object().Child(Random::Int(0, Object().ChildCount()))->SetParent(Object().Parent());
  SceneObject::Destroy(&Object());
}

}  // namespace game
