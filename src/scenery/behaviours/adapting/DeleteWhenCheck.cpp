/*
 * Compares one setting with notChecked once, at the start.
 */
#include "scenery/behaviours/adapting/DeleteWhenCheck.h"

namespace game {

using engine::SceneObject;

BEHAVIOUR_TABLE(DeleteWhenCheck) {
  table.Fields<&DeleteWhenCheck::check, &DeleteWhenCheck::notChecked>();
}

void DeleteWhenCheck::OnStart() {
  // With notChecked false, a switch that is on removes the object.
  if (MUI_data::Get(check) != notChecked) SceneObject::Destroy(&Object());
}

}  // namespace game
