// A button that stores the settings.
#pragma once

#include "ui/common/Common.h"

namespace game {

class MUI_click_SaveData : public Behaviour {
  BEHAVIOUR(MUI_click_SaveData, Behaviour)

 public:
  void Click();
};

}  // namespace game
