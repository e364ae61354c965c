/*
 * Sends the newsletter choice under the account that is logged in; with nobody logged in there is
 * no form, and the request ends as failed.
 */
#include "online/cloud/CloudSave_ServerCoroutine_SetNewsletter.h"

#include "online/cloud/CloudSave_UserSession.h"

namespace game {

BEHAVIOUR_TABLE(CloudSave_ServerCoroutine_SetNewsletter) {}

std::optional<ServerForm> CloudSave_ServerCoroutine_SetNewsletter::MakeForm() {
  if (!CloudSave_UserSession::IsLoggedIn()) return std::nullopt;
  ServerForm form("SetNewsletter");
  form.AddLoggedAccount();
  form.AddFlag("Newsletter", signed_);
  return form;
}

}  // namespace game
