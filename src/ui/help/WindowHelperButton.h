// The button that opens a screen's help.
#pragma once

#include "ui/help/WindowHelper.h"

namespace game {

class WindowHelperButton : public Behaviour {
  BEHAVIOUR(WindowHelperButton, Behaviour)

 public:
  void Click();

  Ref<WindowHelper> target;
};

}  // namespace game
