/*
 * OnCreate sets up logging, quality, frame rate and sleep; Launch then waits 11 frames and loads
 * the cloud save's scene or the menu.
 */
#include "core/flow/StartApplication.h"

#include "app/DisplayChoice.h"
#include "base/Log.h"
#include "core/services/Platform.h"
#include "core/services/SceneName.h"
#include "graphics/Quality.h"
#include "graphics/Screen.h"
#include "online/cloud/CloudSave_Game.h"
#include "online/services/CloudSave_Config.h"
#include "scene/Scenes.h"

namespace game {

BEHAVIOUR_TABLE(StartApplication) {}

void StartApplication::OnCreate() {
  engine::Log::SetPrinting(false);
  if ((Platform::android || Platform::iOS) && engine::Quality::Level() != 1) {
    engine::Log::Error(fmt::format("the quality level was {}; phones start at 1", engine::Quality::Level()));
    engine::Quality::SetLevel(1);
  }
  // Comes after the phones' default, so that a stored choice wins: a phone found at 2 with 0
  // stored goes to 1 and ends at 0.
  if (const auto chosen = engine::DisplayChoice::StoredQuality()) engine::Quality::SetLevel(*chosen);
  engine::Screen::SetFrameRateCap(60);
  engine::Screen::SetSleepAllowed(false);
}

engine::Routine StartApplication::Launch() {
  co_await engine::Frames(11);
  engine::Scenes::Load(CloudSave_Game::IsCloudEnabled() ? CloudSave_Config::cloudSaveSceneName : SceneName::menu);
}

}  // namespace game
