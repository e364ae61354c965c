// Switches scenes behind a fade, one at a time. On a button it loads its fixed scene when clicked.
#pragma once

#include <string>

#include "core/services/SceneName.h"
#include "scene/Behaviour.h"

namespace game {

class MUI_click_LoadScene_Fade : public engine::Behaviour {
  BEHAVIOUR(MUI_click_LoadScene_Fade, Behaviour)

 public:
  // Fades out and loads the scene; false, and nothing happens, while another switch is on its way.
  static bool LoadScane(const std::string& _sceneName, float _fadeTime, bool showAd);
  static void LeaveToMenu() { LoadScane(SceneName::menu, 0.5f, false); }
  static bool IsLoading() { return bool(fadeLoad); }

  void Click();
  void OnStart() override;
  void OnFrame() override;
  void OnDestroy() override;

  std::string sceneName;
  float fadeTime = 1;

 private:
  bool load = false;
  bool showAd = false;
  double startTime = 0;
  static inline engine::Ref<MUI_click_LoadScene_Fade> fadeLoad;
};

}  // namespace game
