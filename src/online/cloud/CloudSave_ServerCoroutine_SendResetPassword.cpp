/*
 * Builds the form from the encrypted address and the language of the game's texts. It needs no
 * session, but without an address or a game interface there is no form.
 */
#include "online/cloud/CloudSave_ServerCoroutine_SendResetPassword.h"

#include "online/cloud/CloudSave_GameInterface.h"
#include "online/services/CloudSave_Utils.h"

namespace game {

BEHAVIOUR_TABLE(CloudSave_ServerCoroutine_SendResetPassword) {}

std::optional<ServerForm> CloudSave_ServerCoroutine_SendResetPassword::MakeForm() {
  if (email.empty() || !CloudSave_GameInterface::instance) return std::nullopt;
  ServerForm form("SendResetPassword");
  form.Add("Mail", CloudSave_Utils::AES_encrypt(email));
  form.Add("lang", CloudSave_GameInterface::instance->GetTextsLanguageID());
  return form;
}

}  // namespace game
