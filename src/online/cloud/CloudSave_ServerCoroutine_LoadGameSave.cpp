/*
 * Asks for the saves of the logged account and keeps those that ReadReply could parse.
 */
#include "online/cloud/CloudSave_ServerCoroutine_LoadGameSave.h"

#include "base/Log.h"
#include "online/cloud/CloudSave_Reply.h"
#include "online/cloud/CloudSave_UserSession.h"

namespace game {

BEHAVIOUR_TABLE(CloudSave_ServerCoroutine_LoadGameSave) {}

std::optional<ServerForm> CloudSave_ServerCoroutine_LoadGameSave::MakeForm() {
  // Saves of an earlier run must not outlast a new one that fails.
  loadedSaves.Clear();
  if (!CloudSave_UserSession::IsLoggedIn()) return std::nullopt;
  ServerForm form("LoadGameSaveV2");
  form.AddLoggedAccount();
  return form;
}

bool CloudSave_ServerCoroutine_LoadGameSave::ReadReply(const std::string& reply) {
  const CloudSave_Reply answer = CloudSave_Reply::ParseSavesFromServer(reply);
  loadedSaves = answer.saves;
  // A reply that does not tell the saves, such as an error, leaves the damage flag as it was.
  if (answer.TellsSaves()) CloudSave_UserSession::cloudSaveDamaged = !answer.IsWhole();
  return answer.TellsSaves();
}

const CloudSave_Saves& CloudSave_ServerCoroutine_LoadGameSave::GetResultLoadedSaves() const {
  if (!GetResult()) engine::Log::Error("result is false");
  return loadedSaves;
}

}  // namespace game
