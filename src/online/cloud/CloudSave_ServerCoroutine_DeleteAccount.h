// Deletes the account with all that the server holds of it.
#pragma once

#include "online/cloud/CloudSave_ServerCoroutine.h"

namespace game {

class CloudSave_ServerCoroutine_DeleteAccount : public CloudSave_ServerCoroutine {
  BEHAVIOUR(CloudSave_ServerCoroutine_DeleteAccount, CloudSave_ServerCoroutine)

 public:
  CoroutineType GetCoroutineType() const override { return CoroutineType::DeleteAccount; }
  void InitParams(std::string typedAgain) { password = std::move(typedAgain); }

 private:
  std::optional<ServerForm> MakeForm() override;
  bool ReadReply(const std::string& reply) override { return HasTag(reply, "<OK>"); }

  std::string password;
};

}  // namespace game
