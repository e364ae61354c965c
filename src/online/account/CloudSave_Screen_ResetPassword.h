// Asks for a letter with a new password, once for each visit.
#pragma once

#include "online/account/CloudSave_Screen.h"
#include "ui/fields/MUI_InputText.h"

namespace game {

class CloudSave_Screen_ResetPassword : public CloudSave_Screen {
  BEHAVIOUR(CloudSave_Screen_ResetPassword, CloudSave_Screen)

 public:
  void Init(bool toSettings) { backToSettings = toSettings; }
  void OnClickResetPassword();
  void OnClickBack();

  Ref<MUI_InputText> emailField;

 private:
  void OnActivated() override;
  void OnRequestEnded(CloudSave_ServerCoroutine& request) override;

  bool passwordSend = false;
  bool backToSettings = false;  // else to the login screen
};

}  // namespace game
