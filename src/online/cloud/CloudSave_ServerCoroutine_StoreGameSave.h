// Makes a set of saves the account's. Of those that the server has already, only the digest is sent, and the server
// refuses a digest of what it does not hold. So the projects go first, beside the digest of the game that this device
// knows to be there: should another device have stored anything since, nothing is replaced. The game follows.
#pragma once

#include "online/cloud/CloudSave_Saves.h"
#include "online/cloud/CloudSave_ServerCoroutine.h"

namespace game {

class CloudSave_ServerCoroutine_StoreGameSave : public CloudSave_ServerCoroutine {
  BEHAVIOUR(CloudSave_ServerCoroutine_StoreGameSave, CloudSave_ServerCoroutine)

 public:
  CoroutineType GetCoroutineType() const override { return CoroutineType::StoreGameSave; }
  void InitParams(CloudSave_Saves saves);  // where nothing is known to be in the cloud, they replace anything
  const CloudSave_Saves& GetStoringSaves() const { return storeSaves; }

 private:
  std::optional<ServerForm> MakeForm() override;
  bool ReadReply(const std::string& reply) override { return HasTag(reply, "<SAVE_OK>"); }
  bool GoesOn() override { return std::exchange(part, Part::game) == Part::projects; }

  void AddSave(ServerForm& form, int index) const;

  enum class Part { projects, game, all };
  CloudSave_Saves storeSaves;
  Part part = Part::all;
};

}  // namespace game
