#include "editor/map/BuildEditorMap.h"

#include "editor/EditorScreens.h"
#include "editor/map/LevelEditorManager.h"

namespace game {

void BuildEditorMap(const EditorScreens& screens) {
  SceneObject& object = SceneObject::CreateInactive("LevelEditorManager");
  auto& manager = object.Add<LevelEditorManager>();
  manager.levelUI = screens.level.Object();
  manager.logicUI = screens.logic.Object();
  manager.menuUI = screens.menu.Object();
  manager.editorUI = screens.panels.Object();
  object.SetActive(true);
}

}  // namespace game
