/*
 * Click loads the scene named in sceneName; with an empty name the current scene stays as it is.
 */
#include "ui/buttons/MUI_click_LoadScene.h"

#include "scene/Scenes.h"

namespace game {

BEHAVIOUR_TABLE(MUI_click_LoadScene) {
  table.Fields<&MUI_click_LoadScene::sceneName>();
  table.Operation<&MUI_click_LoadScene::Click>("Click");
}

void MUI_click_LoadScene::Click() {
  if (!sceneName.empty()) engine::Scenes::Load(sceneName);
}

}  // namespace game
