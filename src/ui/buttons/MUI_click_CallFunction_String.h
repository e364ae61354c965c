// A button that hands a text to an operation.
#pragma once

#include "ui/common/ConfiguredCall.h"

namespace game {

class MUI_click_CallFunction_String : public ConfiguredCall {
  BEHAVIOUR(MUI_click_CallFunction_String, ConfiguredCall)

 public:
  void Click();
  void SetParam(std::string val) { param = std::move(val); }

  std::string param;
};

}  // namespace game
