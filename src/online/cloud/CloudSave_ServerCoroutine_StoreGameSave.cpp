#include "online/cloud/CloudSave_ServerCoroutine_StoreGameSave.h"

#include "base/Log.h"
#include "online/cloud/CloudSave_Game.h"
#include "online/cloud/CloudSave_UserSession.h"
#include "online/services/CloudSave_Debug.h"
#include "online/services/CloudSave_Utils.h"

namespace game {

BEHAVIOUR_TABLE(CloudSave_ServerCoroutine_StoreGameSave) {}

void CloudSave_ServerCoroutine_StoreGameSave::InitParams(CloudSave_Saves saves) {
  storeSaves = std::move(saves);
  const bool knowsGame = CloudSave_UserSession::cloudSaves.HaveSave(CloudSave_Game::gameplaySaveName);
  part = knowsGame ? Part::projects : Part::all;
}

std::optional<ServerForm> CloudSave_ServerCoroutine_StoreGameSave::MakeForm() {
  if (!CloudSave_UserSession::IsLoggedIn()) return std::nullopt;
  ServerForm form("StoreGameSaveV2");
  form.AddLoggedAccount();
  for (int i = 0; i < storeSaves.GetSavesCount(); ++i) AddSave(form, i);
  return form;
}

void CloudSave_ServerCoroutine_StoreGameSave::AddSave(ServerForm& form, int index) const {
  const std::string& name = storeSaves.GetSaveName(index);
  const std::string& inCloud = CloudSave_UserSession::cloudSaves.GetSave(name);
  const bool isGame = name == CloudSave_Game::gameplaySaveName;
  const std::string& text = isGame && part == Part::projects ? inCloud : storeSaves.GetSave(index);
  const std::string digest = CloudSave_Utils::MD5_encryptWithSalt(text), field = "SaveData_" + name;
  form.Add("DataMD5_" + name, digest);
  std::string logged = field + " md5=" + digest;
  if (text != inCloud && (isGame || part != Part::game)) {
    form.Add(field, CloudSave_Utils::AES_encrypt(text));
    if (CloudSave_Debug::debugLog) logged += " save=" + text + " properties: ";
    int number = 0;
    for (const auto& [key, value] : storeSaves.GetSaveProperties(index)) {
      const std::string property = fmt::format("{}_prop_{}", field, number++);
      form.Add(property + "_name", key);
      form.Add(property + "_value", value);
      logged += fmt::format(" {0}_name={1} {0}_value={2}", property, key, value);
    }
  }
  if (CloudSave_Debug::debugLog) engine::Log::Info(logged);
}

}  // namespace game
