/*
 * Sends the typed password with the request to delete the account, and tells the controller once
 * that has succeeded. After a failure this class does nothing, so the screen stays open for
 * another try.
 */
#include "online/account/CloudSave_Screen_DeleteAccount.h"

#include "online/cloud/CloudSave_Controller.h"
#include "online/cloud/CloudSave_ServerCoroutine_DeleteAccount.h"

namespace game {

BEHAVIOUR_TABLE(CloudSave_Screen_DeleteAccount) {}

void CloudSave_Screen_DeleteAccount::OnClickDelete() {
  if (IsBusy() || !Demand(!passwordField->GetText().empty(), "tEnterPassword")) return;
  StartRequest<CloudSave_ServerCoroutine_DeleteAccount>(passwordField->GetText());
}

void CloudSave_Screen_DeleteAccount::OnRequestEnded(CloudSave_ServerCoroutine& request) {
  if (request.GetResult()) Controller().On_DeleteAccountScreen_Deleted();
}

void CloudSave_Screen_DeleteAccount::OnClickBack() {
  Controller().On_DeleteAccountScreen_Back();
}

}  // namespace game
