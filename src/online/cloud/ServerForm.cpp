#include "online/cloud/ServerForm.h"

#include "online/cloud/CloudSave_GameInterface.h"
#include "online/cloud/CloudSave_UserSession.h"
#include "online/services/CloudSave_Config.h"
#include "online/services/CloudSave_Utils.h"

namespace game {

ServerForm::ServerForm(std::string action) {
  const Ref<CloudSave_GameInterface>& adapter = CloudSave_GameInterface::instance;
  Add("Action", std::move(action));
  Add("Hash", CloudSave_Config::gameHashCode);
  Add("GameName", adapter ? adapter->GetGameID() : "");
  Add("GameVersion", adapter ? adapter->GetGameVersion() : "");
  Add("SID", CloudSave_UserSession::session_id);
}

void ServerForm::AddPassword(std::string name, const std::string& password) {
  Add(std::move(name), CloudSave_Utils::AES_encrypt(password, true));
}

void ServerForm::AddAccount(const std::string& email, const std::string& password) {
  Add("Mail", CloudSave_Utils::AES_encrypt(email));
  AddPassword("Password", password);
}

void ServerForm::AddLoggedAccount() {
  sessionLogin = CloudSave_UserSession::GetLogin();
  AddAccount(sessionLogin.email, sessionLogin.password);
}

WWWwrapper ServerForm::Post() && {
  const std::string url =
      CloudSave_Config::HasServer() ? CloudSave_Utils::GetUrlWithSecureProtocol(CloudSave_Config::URLtoServer) : "";
  return WWWwrapper(url, std::move(fields), {});
}

}  // namespace game
