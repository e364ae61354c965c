// The check box of most screens. It can tell its receiver which box was clicked.
#pragma once

#include "ui/common/ConfiguredCall.h"

namespace game {

class CloudSave_Checkbox : public ConfiguredCall {
  BEHAVIOUR(CloudSave_Checkbox, ConfiguredCall)

 public:
  bool isChecked() const { return isCheckedVal; }
  void SetChecked(bool on);
  void changeMaterial();  // after isCheckedVal was written
  void SetCallbackWithObject(bool on) { callbackWithObject = on; }
  void SetCustomParam(std::string param) { customParamStr = std::move(param); }
  const std::string& GetCustomParam() const { return customParamStr; }

  void Click();
  void OnStart() override;

  bool isCheckedVal = false;
  MaterialPtr materialOff;     // it starts in its checked look
  Callbacks<bool> onSwitched;  // by a click
  bool callbackWithObject = false;
  std::string customParamStr;

 private:
  MaterialPtr materialOn;
};

}  // namespace game
