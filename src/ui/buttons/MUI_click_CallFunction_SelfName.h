// A button that hands its own object's name to an operation, as the keys of the on-screen keyboard do.
#pragma once

#include "ui/common/ConfiguredCall.h"

namespace game {

class MUI_click_CallFunction_SelfName : public ConfiguredCall {
  BEHAVIOUR(MUI_click_CallFunction_SelfName, ConfiguredCall)

 public:
  void Click();
};

}  // namespace game
