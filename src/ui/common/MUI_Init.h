// Loads the settings at start; without stored ones it sets the defaults and calls an operation once.
#pragma once

#include "ui/common/ConfiguredCall.h"

namespace game {

class MUI_Init : public ConfiguredCall {
  BEHAVIOUR(MUI_Init, ConfiguredCall)

 public:
  void OnCreate() override;
};

}  // namespace game
