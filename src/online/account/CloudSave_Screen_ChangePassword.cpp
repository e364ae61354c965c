/*
 * Checks the typed passwords, sends the change and, after a success, takes the new password over
 * into the session and the stored login. A further click then does nothing until the screen is
 * activated again.
 */
#include "online/account/CloudSave_Screen_ChangePassword.h"

#include "graphics/Text3D.h"
#include "online/cloud/CloudSave_Controller.h"
#include "online/cloud/CloudSave_ServerCoroutine_ChangePassword.h"
#include "online/cloud/CloudSave_StoreLogin.h"
#include "online/cloud/CloudSave_UserSession.h"
#include "ui/common/Show.h"

namespace game {

BEHAVIOUR_TABLE(CloudSave_Screen_ChangePassword) {}

void CloudSave_Screen_ChangePassword::OnActivated() {
  newPassword.clear();
  passwordChanged = false;
  Write(emailText, CloudSave_UserSession::logged_email);
  passwords.Clear();
}

void CloudSave_Screen_ChangePassword::OnClickChangePassword() {
  if (IsBusy() || passwordChanged) return;
  const std::string oldPassword = oldPasswordField->GetText();
  newPassword = newPasswordField->GetText();
  // The checks stop at the first that fails, so the info line names one fault at a time.
  if (!Demand(!oldPassword.empty(), "tCloudOldPasswordEmptyMessage") || !CheckPasswordLength(newPassword)) return;
  if (!Demand(newPassword == repeatNewPasswordField->GetText(), "tCloudEnterRepeatPasswordDiffersMessage")) return;
  StartRequest<CloudSave_ServerCoroutine_ChangePassword>(oldPassword, newPassword);
}

void CloudSave_Screen_ChangePassword::OnRequestEnded(CloudSave_ServerCoroutine& request) {
  passwordChanged = request.GetResult();
  if (!passwordChanged) return;
  // The base class has cleared the info line before this call, so the message stays.
  InfoMessage("tCloudPasswordChangedInfo", false);
  // The login screen fills its form from the stored password and may fall back on the session's;
  // if either kept the old one, a later login could send it.
  CloudSave_UserSession::logged_password = newPassword;
  CloudSave_StoreLogin::SetString(CloudSave_StoreLogin::prefsKeyPassword, newPassword);
  CloudSave_StoreLogin::Save();
}

void CloudSave_Screen_ChangePassword::OnClickBack() {
  Controller().On_ChangePasswordScreen_Back();
}

}  // namespace game
