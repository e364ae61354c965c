#include "editor/map/LevelEditorManager.h"

#include "flight/pilot/PlaneCamera.h"
#include "scene/Time.h"
#include "state/player/Player.h"
#include "ui/buttons/MUI_click_ShowHideObjects.h"
#include "ui/common/Show.h"
#include "universe/galaxy/SpaceMap.h"
#include "universe/galaxy/Universe.h"

namespace game {

BEHAVIOUR_TABLE(LevelEditorManager) {
  table.Operation<&LevelEditorManager::ClickStarSystem>("ClickStarSystem");
  table.Operation<&LevelEditorManager::CloseMap>("CloseMap");
  table.Operation<&LevelEditorManager::HideGalaxyMap>("HideGalaxyMap");
}

void LevelEditorManager::OnCreate() {
  instance = this;
  OnStarClick.Clear();
  SpaceMap::Reset();
  Universe::ExecuteLogic();
  InitMap();
  SwitchUI(Mode::Menu);
}

void LevelEditorManager::InitMap() {
  Player::currentStarSystemID = "S0";
}

void LevelEditorManager::SwitchUI(Mode mode) {
  if (!instance) return;
  Show(instance->levelUI, mode == Mode::Level);
  Show(instance->logicUI, mode == Mode::Logic);
  Show(instance->menuUI, mode == Mode::Menu);
  Show(instance->editorUI, mode != Mode::Menu);
}

void LevelEditorManager::SetMapType(MapType type) {
  if (!instance) return;
  const auto& button = type == MapType::Galaxy ? instance->clickGalaxyButton : instance->clickMapButton;
  if (button) button->Click();
}

void LevelEditorManager::SetSystemID(int id) {
  if (instance) instance->SwitchToStarSystem("S" + std::to_string(id));
}

void LevelEditorManager::ClickStarSystem(const std::string& systemId) {
  if (OnStarClick.IsEmpty()) return SwitchToStarSystem(systemId);
  std::exchange(OnStarClick, {})(systemId);
}

void LevelEditorManager::SwitchToStarSystem(const std::string& systemId) {
  Player::currentStarSystemID = systemId;
}

void LevelEditorManager::CloseMap() {}

void LevelEditorManager::HideGalaxyMap() {}

}  // namespace game
