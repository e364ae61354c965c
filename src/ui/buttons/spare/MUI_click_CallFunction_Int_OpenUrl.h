// A button that hands a number to an operation which opens a link.
#pragma once

#include "ui/buttons/MUI_click_CallFunction_Int.h"

namespace game {

class MUI_click_CallFunction_Int_OpenUrl : public MUI_click_CallFunction_Int {
  BEHAVIOUR(MUI_click_CallFunction_Int_OpenUrl, MUI_click_CallFunction_Int)

 public:
  void Call() { Click(); }
};

}  // namespace game
