/*
 * Tells whether a tester is playing, and keeps one helper object across scenes.
 */
#include "core/TestingHelper.h"

#include "core/GameConfig.h"
#include "core/Platform.h"
#include "online/CloudSave_UserSession.h"

namespace game {

BEHAVIOUR_TABLE(TestingHelper) {}

bool TestingHelper::IsTesterAccountLoggedIn() {
  // A yes is remembered, even after a logout; a no is worked out again at the next call.
  if (Platform::editor || wasTesterAccountLoggedIn) return true;
  if (!CloudSave_UserSession::IsLoggedIn()) return false;
  // The accounts are a setting of the installation, not of the game.
  const std::string id = std::to_string(CloudSave_UserSession::logged_account_id);
  const auto testers = GameConfig::GetConfigValues("TesterAccount");
  wasTesterAccountLoggedIn = std::ranges::find(testers, id) != testers.end();
  return wasTesterAccountLoggedIn;
}

void TestingHelper::OnCreate() {
  // A second helper, as when its scene is loaded again, removes itself and leaves the first in
  // charge.
  if (instance) return engine::SceneObject::Destroy(&Object());
  instance = this;
  Object().KeepAcrossScenes();
}

void TestingHelper::OnDestroy() {
  // The check keeps a removed duplicate from clearing the pointer to the first.
  if (instance == this) instance = nullptr;
}

}  // namespace game
