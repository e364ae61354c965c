// A button that hands a number to an operation: its row's index, above all.
#pragma once

#include "ui/common/ConfiguredCall.h"

namespace game {

class MUI_click_CallFunction_Int : public ConfiguredCall {
  BEHAVIOUR(MUI_click_CallFunction_Int, ConfiguredCall)

 public:
  void Click();
  void MUI_SetGameObject(SceneObject* go) { objectToCall = go; }
  void MUI_SetFunction(std::string fun) { functionToCall = std::move(fun); }
  void MUI_SetParam(int p) { param = p; }

  int param = 0;
};

}  // namespace game
