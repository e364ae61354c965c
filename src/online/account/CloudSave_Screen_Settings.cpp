/*
 * Shows the session's newsletter choice and sends changes to the server; the other buttons go
 * straight to the controller, which decides on the next screen.
 */
#include "online/account/CloudSave_Screen_Settings.h"

#include "online/cloud/CloudSave_Controller.h"
#include "online/cloud/CloudSave_ServerCoroutine_SetNewsletter.h"
#include "online/cloud/CloudSave_UserSession.h"

namespace game {

BEHAVIOUR_TABLE(CloudSave_Screen_Settings) {}

void CloudSave_Screen_Settings::OnActivated() {
  newsletterToggle->SetChecked(CloudSave_UserSession::newsletter_agree);
}

void CloudSave_Screen_Settings::OnSwitchNewsletter(bool isSigned) {
  // Only one request runs at a time. The box has already moved with the press, so it is put back
  // to the session's value.
  if (IsBusy()) return newsletterToggle->SetChecked(CloudSave_UserSession::newsletter_agree);
  // Stored before the request starts, so that a press while it runs puts the box back to this
  // newer choice.
  CloudSave_UserSession::newsletter_agree = isSigned;
  StartRequest<CloudSave_ServerCoroutine_SetNewsletter>(isSigned);
}

void CloudSave_Screen_Settings::OnClickChangePassword() {
  Controller().On_SettingsScreen_ChangePassword();
}

void CloudSave_Screen_Settings::OnClickResetPassword() {
  Controller().On_SettingsScreen_ResetPassword();
}

void CloudSave_Screen_Settings::OnClickDeleteAccount() {
  Controller().On_SettingsScreen_DeleteAccount();
}

void CloudSave_Screen_Settings::OnClickBack() {
  Controller().On_SettingsScreen_Back();
}

}  // namespace game
