// Deletes the account, once the player has typed its password again.
#pragma once

#include "online/account/CloudSave_Screen.h"
#include "online/account/PasswordFields.h"

namespace game {

class CloudSave_Screen_DeleteAccount : public CloudSave_Screen {
  BEHAVIOUR(CloudSave_Screen_DeleteAccount, CloudSave_Screen)

 public:
  void OnClickDelete();
  void OnSwitchShowPassword(bool on) { passwords.ShowInClear(on); }
  void OnClickBack();

  Ref<MUI_InputText> passwordField;
  PasswordFields passwords;

 private:
  void OnActivated() override { passwords.Clear(); }
  void OnRequestEnded(CloudSave_ServerCoroutine& request) override;
};

}  // namespace game
