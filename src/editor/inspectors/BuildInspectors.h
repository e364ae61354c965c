// Puts the panels of all actions and conditions into the editor's scene, with their pick lists and the alert. They are
// hidden, and can be found after LevelEditorInspector::Init.
#pragma once

namespace game {

class Area;

void BuildInspectors(const Area& screen);  // a whole screen, over the map and the canvas

}  // namespace game
