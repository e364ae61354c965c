// A button that hides the visible ones of its windows and shows the others.
#pragma once

#include "ui/windows/Window.h"

namespace game {

class ClickToggleWindow : public Behaviour {
  BEHAVIOUR(ClickToggleWindow, Behaviour)

 public:
  void Click();

  std::vector<Ref<Window>> windows;
};

}  // namespace game
