// A check box for one switch of the settings, or with a state of its own.
#pragma once

#include "core/services/MUI_data.h"
#include "ui/common/ConfiguredCall.h"

namespace game {

class MUI_Checkbox : public ConfiguredCall {
  BEHAVIOUR(MUI_Checkbox, ConfiguredCall)

 public:
  void Set(bool isChecked);
  bool IsChecked() const;
  void Click();
  void OnCreate() override;
  void OnEnable() override;

  eCheck stateNum = eCheck::num;  // num: its own state
  MaterialPtr materialOff;        // it starts in its checked look

 private:
  void UpdateLook();

  MaterialPtr materialOn;
  Ref<Renderer> r;
  bool state = false;
};

// For all kinds of check boxes: shows a look, and has the list around it clip that, too.
void ShowCheckLook(Renderer* renderer, const MaterialPtr& look);

}  // namespace game
