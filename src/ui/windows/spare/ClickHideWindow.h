// A button that hides windows.
#pragma once

#include "ui/windows/Window.h"

namespace game {

class ClickHideWindow : public Behaviour {
  BEHAVIOUR(ClickHideWindow, Behaviour)

 public:
  void Click();

  std::vector<Ref<Window>> windows;
};

}  // namespace game
