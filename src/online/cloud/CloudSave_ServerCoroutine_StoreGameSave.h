// Makes a set of saves the account's. Of those that the server has already, only the digest is sent.
#pragma once

#include "online/cloud/CloudSave_Saves.h"
#include "online/cloud/CloudSave_ServerCoroutine.h"

namespace game {

class CloudSave_ServerCoroutine_StoreGameSave : public CloudSave_ServerCoroutine {
  BEHAVIOUR(CloudSave_ServerCoroutine_StoreGameSave, CloudSave_ServerCoroutine)

 public:
  CoroutineType GetCoroutineType() const override { return CoroutineType::StoreGameSave; }
  void InitParams(CloudSave_Saves saves) { storeSaves = std::move(saves); }
  const CloudSave_Saves& GetStoringSaves() const { return storeSaves; }

 private:
  std::optional<ServerForm> MakeForm() override;
  bool ReadReply(const std::string& reply) override { return HasTag(reply, "<SAVE_OK>"); }

  void AddSave(ServerForm& form, int index) const;

  CloudSave_Saves storeSaves;
};

}  // namespace game
