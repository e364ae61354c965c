// A button that calls functions bound by the code that built it.
#pragma once

#include "ui/common/Common.h"

namespace game {

class MUI_click_Action : public Behaviour {
  BEHAVIOUR(MUI_click_Action, Behaviour)

 public:
  void Click() { onClick(); }

  Callbacks<> onClick;
};

}  // namespace game
