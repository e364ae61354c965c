// A button that calls an operation of a screen.
#pragma once

#include "ui/common/ConfiguredCall.h"

namespace game {

class MUI_click_CallFunction : public ConfiguredCall {
  BEHAVIOUR(MUI_click_CallFunction, ConfiguredCall)

 public:
  void Click();
};

}  // namespace game
