// One side of a two-way choice: a click can only switch it on.
#pragma once

#include "core/services/MUI_data.h"
#include "ui/common/ConfiguredCall.h"

namespace game {

class MUI_CheckboxOn : public ConfiguredCall {
  BEHAVIOUR(MUI_CheckboxOn, ConfiguredCall)

 public:
  void Click();
  void OnCreate() override;
  void OnStart() override;
  void OnEnable() override;

  eCheck stateNum = eCheck::num;
  bool invert = false;  // checked while the switch is off
  MaterialPtr materialOff;

 private:
  bool IsOn() const;  // the switch
  void UpdateLook();

  MaterialPtr materialOn;
  Ref<Renderer> r;
};

}  // namespace game
