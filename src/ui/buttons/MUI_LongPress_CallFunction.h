// Calls an operation when its object is pressed for half a second.
#pragma once

#include "ui/common/ConfiguredCall.h"

namespace game {

class MUI_LongPress_CallFunction : public ConfiguredCall {
  BEHAVIOUR(MUI_LongPress_CallFunction, ConfiguredCall)

 public:
  virtual void LongPress();

  int param = 0;
};

}  // namespace game
