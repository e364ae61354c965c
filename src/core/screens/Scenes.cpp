#include "core/screens/Scenes.h"

#include "core/screens/FinishedScene.h"
#include "core/screens/IntroScene.h"
#include "core/screens/LaunchScene.h"
#include "core/screens/MenuScene.h"
#include "core/screens/SteeringScene.h"
#include "economy/screens/BaseScene.h"
#include "mission/screens/MissionScene.h"
#include "online/services/CloudSave_Config.h"
#include "scene/Scenes.h"

namespace game {

void RegisterScenes() {
  using engine::Scenes;
  Scenes::Register(kFirstScene, BuildLaunchScene);
  Scenes::Register(CloudSave_Config::cloudSaveSceneName, BuildCloudScene);
  Scenes::Register("menu", BuildMenuScene);
  Scenes::Register("choose_steering", BuildSteeringScene);
  Scenes::Register("intro", BuildIntroScene);
  Scenes::Register("mission", BuildMissionScene);
  Scenes::Register("base", BuildBaseScene);
  Scenes::Register("finished", BuildFinishedScene);
}

}  // namespace game
