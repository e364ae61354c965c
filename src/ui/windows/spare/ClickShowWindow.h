// A button that shows windows.
#pragma once

#include "ui/windows/Window.h"

namespace game {

class ClickShowWindow : public Behaviour {
  BEHAVIOUR(ClickShowWindow, Behaviour)

 public:
  void Click();

  std::vector<Ref<Window>> windows;
};

}  // namespace game
