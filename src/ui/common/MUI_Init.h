// Loads the settings at start; without stored ones it sets the defaults and calls an operation once. It stores them
// when the game is put away, as their window may still be open.
#pragma once

#include "ui/common/ConfiguredCall.h"

namespace game {

class MUI_Init : public ConfiguredCall {
  BEHAVIOUR(MUI_Init, ConfiguredCall)

 public:
  void OnCreate() override;
  void OnPutAway() override;
};

}  // namespace game
