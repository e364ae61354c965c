#include "editor/projects/LevelEditorTestingLoader.h"

namespace game {

BEHAVIOUR_TABLE(LevelEditorTestingLoader) {}

void LevelEditorTestingLoader::StartTest() {}

}  // namespace game
