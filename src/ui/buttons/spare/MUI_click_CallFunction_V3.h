// A button that hands a vector to an operation.
#pragma once

#include "ui/common/ConfiguredCall.h"

namespace game {

class MUI_click_CallFunction_V3 : public ConfiguredCall {
  BEHAVIOUR(MUI_click_CallFunction_V3, ConfiguredCall)

 public:
  void Click();
  void MUI_SetGameObject(SceneObject* go) { objectToCall = go; }
  void MUI_SetFunction(std::string fun) { functionToCall = std::move(fun); }
  void MUI_SetParam(Vec3 p) { param = p; }

  Vec3 param{0};
};

}  // namespace game
