// Fetches all saves of the account.
#pragma once

#include "online/cloud/CloudSave_Saves.h"
#include "online/cloud/CloudSave_ServerCoroutine.h"

namespace game {

// MakeForm empties the set and ReadReply fills it, so the saves are to be read after a successful
// run, and the reference lasts no longer than the request.
class CloudSave_ServerCoroutine_LoadGameSave : public CloudSave_ServerCoroutine {
  BEHAVIOUR(CloudSave_ServerCoroutine_LoadGameSave, CloudSave_ServerCoroutine)

 public:
  CoroutineType GetCoroutineType() const override { return CoroutineType::LoadGameSave; }
  const CloudSave_Saves& GetResultLoadedSaves() const;

 private:
  std::optional<ServerForm> MakeForm() override;
  bool ReadReply(const std::string& reply) override;

  CloudSave_Saves loadedSaves;
};

}  // namespace game
