// The editor's map of a star system and of the galaxy, with its pickers and the scene's LevelEditorManager.
#pragma once

namespace game {

struct EditorScreens;

void BuildEditorMap(const EditorScreens& screens);

}  // namespace game
