// A button that loads a scene at once, without a fade.
#pragma once

#include "ui/common/Common.h"

namespace game {

class MUI_click_LoadScene : public Behaviour {
  BEHAVIOUR(MUI_click_LoadScene, Behaviour)

 public:
  void Click();

  std::string sceneName;
};

}  // namespace game
