/*
 * Sends a request for a password reset to the address typed in. Activation fills in the stored
 * address and clears passwordSend, which a successful request sets to block another one until the
 * next activation.
 */
#include "online/account/CloudSave_Screen_ResetPassword.h"

#include "base/Text.h"
#include "online/cloud/CloudSave_Controller.h"
#include "online/cloud/CloudSave_ServerCoroutine_SendResetPassword.h"
#include "online/cloud/CloudSave_StoreLogin.h"

namespace game {

BEHAVIOUR_TABLE(CloudSave_Screen_ResetPassword) {}

void CloudSave_Screen_ResetPassword::OnActivated() {
  passwordSend = false;
  emailField->SetText(CloudSave_StoreLogin::GetString(CloudSave_StoreLogin::prefsKeyEmail));
}

void CloudSave_Screen_ResetPassword::OnClickResetPassword() {
  const std::string email(engine::Trim(emailField->GetText()));
  // The address is checked last, so a press that is ignored anyway brings up no complaint about
  // it.
  if (IsBusy() || passwordSend || !CheckEmail(email)) return;
  StartRequest<CloudSave_ServerCoroutine_SendResetPassword>(email);
}

void CloudSave_Screen_ResetPassword::OnRequestEnded(CloudSave_ServerCoroutine& request) {
  // A failure leaves this false, and the player can try again at once.
  passwordSend = request.GetResult();
  if (passwordSend) InfoMessage("tCloudSendResetPasswordDoneInfo", false);
}

void CloudSave_Screen_ResetPassword::OnClickBack() {
  Controller().On_ResetPasswordScreen_Back(backToSettings);
}

}  // namespace game
