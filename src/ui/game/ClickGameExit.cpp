#include "ui/game/ClickGameExit.h"

#include "core/flow/MUI_click_LoadScene_Fade.h"
#include "core/services/SceneName.h"
#include "editor/projects/Project.h"

namespace game {

BEHAVIOUR_TABLE(ClickGameExit) {
  table.Fields<&ClickGameExit::loader>();
  table.Operation<&ClickGameExit::Click>("Click");
}

void ClickGameExit::Click() {
  if (!loader) return;
  loader->sceneName = Project::IsTesting ? SceneName::editor : SceneName::menu;
  loader->Click();
}

}  // namespace game
