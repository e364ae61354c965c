/*
 * LoadScane puts each switch on a fresh object and notes it in fadeLoad, which IsLoading reads.
 * OnStart there begins the fade, and OnFrame waits until the screen is dark and the hint read
 * before it loads. An instance on a button keeps load false, so its frames do nothing and Click
 * starts such an object.
 */
#include "core/flow/MUI_click_LoadScene_Fade.h"

#include "core/flow/PauseManager.h"
#include "mission/dialogue/Fade.h"
#include "online/adverts/AdsManager.h"
#include "scene/Scenes.h"
#include "scene/Time.h"

namespace game {

using engine::Time;

BEHAVIOUR_TABLE(MUI_click_LoadScene_Fade) {
  table.Fields<&MUI_click_LoadScene_Fade::sceneName, &MUI_click_LoadScene_Fade::fadeTime>();
  table.Operation<&MUI_click_LoadScene_Fade::Click>("Click");
}

bool MUI_click_LoadScene_Fade::LoadScane(const std::string& _sceneName, float _fadeTime, bool showAd) {
  if (IsLoading()) return false;
  // A paused game would hold Time::Now still, and the wait for darkness in OnFrame with it.
  PauseManager::SetTimeScale(1);
  auto& loader = engine::SceneObject::Create("Loading scene " + _sceneName).Add<MUI_click_LoadScene_Fade>();
  fadeLoad = loader;
  loader.sceneName = _sceneName;
  loader.fadeTime = _fadeTime;
  loader.load = true;
  loader.showAd = showAd;
  return true;
}

void MUI_click_LoadScene_Fade::Click() {
  LoadScane(sceneName, fadeTime, false);
}

void MUI_click_LoadScene_Fade::OnStart() {
  startTime = Time::Now();
  if (load) Fade::Out(fadeTime);
}

void MUI_click_LoadScene_Fade::OnFrame() {
  if (!load) return;
  const bool isDark = Time::Now() - startTime > double(fadeTime);
  const bool isHintRead = !isDark || Fade::IsHintRead();
  PauseManager::SetTimeScale(isHintRead ? 1 : 0);  // meanwhile nothing of the old scene is heard
  if (!isDark || !isHintRead) return;
  // Cleared so that later frames do not load again.
  load = false;
  if (fadeLoad == this) fadeLoad = nullptr;
  if (showAd) AdsManager::ShowFullScreenAd();
  engine::Scenes::Load(sceneName);
}

void MUI_click_LoadScene_Fade::OnDestroy() {
  if (fadeLoad == this) fadeLoad = nullptr;
}

}  // namespace game
