/*
 * Ties the name of each scene to the function that builds it. The names are keys, so a changed one
 * must change wherever that scene is asked for; the first and the cloud scene share theirs through
 * constants.
 */
#include "core/Scenes.h"

#include "core/FinishedScene.h"
#include "core/IntroScene.h"
#include "core/LaunchScene.h"
#include "core/MenuScene.h"
#include "core/SteeringScene.h"
#include "economy/BaseScene.h"
#include "mission/MissionScene.h"
#include "online/CloudSave_Config.h"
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
