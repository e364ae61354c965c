// A button that loads its scene behind the fade. It shows no progress of its own.
#pragma once

#include "ui/common/Common.h"

namespace game {

class MUI_click_LoadScene_Progress_Fade : public Behaviour {
  BEHAVIOUR(MUI_click_LoadScene_Progress_Fade, Behaviour)

 public:
  void Click();

  std::string sceneName;
  float fadeTime = 1;
};

}  // namespace game
