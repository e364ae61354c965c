// A button that ends the game.
#pragma once

#include "ui/common/Common.h"

namespace game {

class MUI_click_ApplicationQuit : public Behaviour {
  BEHAVIOUR(MUI_click_ApplicationQuit, Behaviour)

 public:
  void Click();
};

}  // namespace game
