/*
 * Builds the form from the session's email and the password given to InitParams, not the session's
 * own; when nobody is logged in, there is no form.
 */
#include "online/cloud/CloudSave_ServerCoroutine_DeleteAccount.h"

#include "online/cloud/CloudSave_UserSession.h"

namespace game {

BEHAVIOUR_TABLE(CloudSave_ServerCoroutine_DeleteAccount) {}

std::optional<ServerForm> CloudSave_ServerCoroutine_DeleteAccount::MakeForm() {
  if (!CloudSave_UserSession::IsLoggedIn()) return std::nullopt;
  ServerForm form("DeleteAccount");
  form.AddAccount(CloudSave_UserSession::logged_email, password);
  return form;
}

}  // namespace game
