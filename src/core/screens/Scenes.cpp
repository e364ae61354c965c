/*
 * Ties the name of each scene to the function that builds it. Scenes are then loaded by name, so a
 * screen that leads to another needs the name and not the builder. A name that is to be loaded
 * must be registered here first.
 */
#include "core/screens/Scenes.h"

#include "core/screens/FinishedScene.h"
#include "core/screens/IntroScene.h"
#include "core/screens/LaunchScene.h"
#include "core/screens/MenuScene.h"
#include "core/screens/SteeringScene.h"
#include "core/services/SceneName.h"
#include "core/services/Trl.h"
#include "economy/screens/BaseScene.h"
#include "editor/EditorScene.h"
#include "mission/screens/MissionScene.h"
#include "mission/sound/Radio.h"
#include "online/screens/CloudScene.h"
#include "online/services/CloudSave_Config.h"
#include "scene/Scenes.h"

namespace game {

void RegisterScenes() {
  using engine::Scenes;
  // Added without an owner, so it does not depend on any one scene.
  Trl::OnVoicedLanguageDownloaded.Add([] { Radio::UpdateRadioDir(true); });
  Scenes::Register(kFirstScene, BuildLaunchScene);
  Scenes::Register(kSecondGameScene, BuildSecondGameScene);
  // MainMenu::OpenCloud loads the scene by this same constant.
  Scenes::Register(CloudSave_Config::cloudSaveSceneName, BuildCloudScene);
  Scenes::Register(SceneName::menu, BuildMenuScene);
  Scenes::Register(SceneName::chooseSteering, BuildSteeringScene);
  Scenes::Register(SceneName::intro, BuildIntroScene);
  Scenes::Register(SceneName::mission, BuildMissionScene);
  Scenes::Register(SceneName::base, BuildBaseScene);
  Scenes::Register(SceneName::finished, BuildFinishedScene);
  Scenes::Register(SceneName::editor, BuildEditorScene);
}

}  // namespace game
