/*
 * Keeps the scale last asked for apart from whether the player is away. The engine gets 0 during
 * an absence, yet myTimeScale still takes new requests.
 */
#include "core/flow/PauseManager.h"

#include "core/services/Platform.h"
#include "core/testers/TestingHelper.h"
#include "scene/Time.h"

namespace game {

BEHAVIOUR_TABLE(PauseManager) {
  table.Fields<&PauseManager::devPauseButton>();
  table.Operation<&PauseManager::Pause>("Pause");
  table.Operation<&PauseManager::UnPause>("UnPause");
}

void PauseManager::SetTimeScale(float scale) {
  myTimeScale = scale;
  engine::Time::SetScale(isPlayerAway ? 0 : scale);
}

void PauseManager::SetPlayerAway(bool isAway) {
  // The new state is stored before SetTimeScale reads it; a repeated report changes nothing.
  if (std::exchange(isPlayerAway, isAway) != isAway) SetTimeScale(myTimeScale);
}

void PauseManager::DevPauseUnPause() {
  SetTimeScale(myTimeScale > 0 ? 0 : 1);
}

void PauseManager::OnCreate() {
  if (Platform::editor || !TestingHelper::IsTesterAccountLoggedIn()) engine::SceneObject::Destroy(devPauseButton.Get());
}

}  // namespace game
