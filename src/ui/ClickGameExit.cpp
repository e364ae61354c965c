/*
 * Leaves for the level editor while a project is tested, otherwise for the menu; without a loader
 * a click does nothing.
 */
#include "ui/ClickGameExit.h"

#include "core/MUI_click_LoadScene_Fade.h"
#include "editor/Project.h"

namespace game {

BEHAVIOUR_TABLE(ClickGameExit) {
  table.Fields<&ClickGameExit::loader>();
  table.Operation<&ClickGameExit::Click>("Click");
}

void ClickGameExit::Click() {
  if (!loader) return;
  loader->sceneName = Project::IsTesting ? "LevelEditor" : "menu";
  loader->Click();
}

}  // namespace game
