/*
 * Builds the form from the session's email, the old password and the new one; when nobody is
 * logged in or either password is empty, there is no form.
 */
#include "online/cloud/CloudSave_ServerCoroutine_ChangePassword.h"

#include "online/cloud/CloudSave_UserSession.h"

namespace game {

BEHAVIOUR_TABLE(CloudSave_ServerCoroutine_ChangePassword) {}

std::optional<ServerForm> CloudSave_ServerCoroutine_ChangePassword::MakeForm() {
  if (!CloudSave_UserSession::IsLoggedIn() || oldPassword.empty() || newPassword.empty()) return std::nullopt;
  ServerForm form("ChangePassword");
  form.AddAccount(CloudSave_UserSession::logged_email, oldPassword);
  form.AddPassword("NewPassword", newPassword);
  return form;
}

}  // namespace game
