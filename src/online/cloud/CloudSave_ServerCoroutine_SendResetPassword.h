// Asks for a letter with which a forgotten password can be replaced.
#pragma once

#include "online/cloud/CloudSave_ServerCoroutine.h"

namespace game {

class CloudSave_ServerCoroutine_SendResetPassword : public CloudSave_ServerCoroutine {
  BEHAVIOUR(CloudSave_ServerCoroutine_SendResetPassword, CloudSave_ServerCoroutine)

 public:
  CoroutineType GetCoroutineType() const override { return CoroutineType::SendResetPassword; }
  void InitParams(std::string address) { email = std::move(address); }

 private:
  std::optional<ServerForm> MakeForm() override;
  bool ReadReply(const std::string& reply) override { return HasTag(reply, "<SEND_RESETPASSWORD_OK>"); }

  std::string email;
};

}  // namespace game
