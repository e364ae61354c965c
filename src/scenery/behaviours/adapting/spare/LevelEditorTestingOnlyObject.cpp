/*
 * Reads Project::IsTesting once, on creation, and removes the object if it is false.
 */
#include "scenery/behaviours/adapting/spare/LevelEditorTestingOnlyObject.h"

#include "editor/projects/Project.h"

namespace game {

BEHAVIOUR_TABLE(LevelEditorTestingOnlyObject) {}

void LevelEditorTestingOnlyObject::OnCreate() {
  if (!Project::IsTesting) engine::SceneObject::Destroy(&Object());
}

}  // namespace game
