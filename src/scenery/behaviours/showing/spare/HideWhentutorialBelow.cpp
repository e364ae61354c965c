/*
 * Destroys its own object at creation if the tutorial's step is then lower than the set one; it
 * looks just once.
 */
#include "scenery/behaviours/showing/spare/HideWhentutorialBelow.h"

namespace game {

using engine::SceneObject;

BEHAVIOUR_TABLE(HideWhentutorialBelow) {
  table.Fields<&HideWhentutorialBelow::step>();
}

void HideWhentutorialBelow::OnCreate() {
  if (Tutorial::GetStep() < int(step)) SceneObject::Destroy(&Object());
}

}  // namespace game
