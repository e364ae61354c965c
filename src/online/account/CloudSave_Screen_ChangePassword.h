// Changes the account's password, once for each visit.
#pragma once

#include "online/account/CloudSave_Screen.h"
#include "online/account/PasswordFields.h"

namespace game {

class CloudSave_Screen_ChangePassword : public CloudSave_Screen {
  BEHAVIOUR(CloudSave_Screen_ChangePassword, CloudSave_Screen)

 public:
  void OnClickChangePassword();
  void OnSwitchShowPassword(bool on) { passwords.ShowInClear(on); }
  void OnClickBack();

  Ref<Text3D> emailText;
  Ref<MUI_InputText> oldPasswordField, newPasswordField, repeatNewPasswordField;
  PasswordFields passwords;

 private:
  void OnActivated() override;
  void OnRequestEnded(CloudSave_ServerCoroutine& request) override;

  // Kept from the click until the request has ended, since the field may have been edited
  // meanwhile.
  std::string newPassword;
  // Set from the result of the request and cleared by OnActivated; while it is true,
  // OnClickChangePassword returns at once.
  bool passwordChanged = false;
};

}  // namespace game
