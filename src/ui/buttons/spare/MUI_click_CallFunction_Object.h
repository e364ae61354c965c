// A button that hands a scene object or component to an operation.
#pragma once

#include "ui/common/ConfiguredCall.h"

namespace game {

class MUI_click_CallFunction_Object : public ConfiguredCall {
  BEHAVIOUR(MUI_click_CallFunction_Object, ConfiguredCall)

 public:
  void Click();
  void SetParam(engine::Tracked* val) { param = val; }

  Ref<engine::Tracked> param;
};

}  // namespace game
