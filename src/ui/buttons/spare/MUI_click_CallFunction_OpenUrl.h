// A button whose operation opens a link.
#pragma once

#include "ui/buttons/MUI_click_CallFunction.h"

namespace game {

class MUI_click_CallFunction_OpenUrl : public MUI_click_CallFunction {
  BEHAVIOUR(MUI_click_CallFunction_OpenUrl, MUI_click_CallFunction)

 public:
  void Call() { Click(); }
};

}  // namespace game
