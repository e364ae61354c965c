/*
 * Creates the account with the form it was given once the player agrees, and hands form and
 * outcome back to the login screen. Messages that arrive meanwhile are held until then.
 */
#include "online/account/CloudSave_Screen_TermsOfUse.h"

#include "online/cloud/CloudSave_Controller.h"
#include "online/cloud/CloudSave_ServerCoroutine_Login.h"

namespace game {

BEHAVIOUR_TABLE(CloudSave_Screen_TermsOfUse) {}

void CloudSave_Screen_TermsOfUse::OnClickYes() {
  if (IsBusy()) return;
  StartRequest<CloudSave_ServerCoroutine_Login>(true, form.email, form.password, form.newsletter, CloudSave_Saves());
}

void CloudSave_Screen_TermsOfUse::OnClickNo() {
  Controller().On_TermsOfUseScreen_No();
  Controller().screens.loginScreen->OnBackFromTermsOfUse(form);
}

void CloudSave_Screen_TermsOfUse::OnInfoMessage(const std::string& first, const std::string& second, bool warning) {
  // Kept instead of shown, because this screen is left as soon as the request ends.
  infoMsg1 = first;
  infoMsg2 = second;
  infoMsgWarning = warning;
}

void CloudSave_Screen_TermsOfUse::OnRequestEnded(CloudSave_ServerCoroutine& request) {
  // The controller changes screens first; the login screen then receives the kept message and the
  // finished request.
  Controller().On_TermsOfUseScreen_Completed();
  CloudSave_Screen_Login& login = *Controller().screens.loginScreen;
  if (!request.GetResult()) login.InfoMessage(infoMsg1, infoMsg2, infoMsgWarning);
  login.OnBackFromTermsOfUseLogin(form, request);
}

}  // namespace game
