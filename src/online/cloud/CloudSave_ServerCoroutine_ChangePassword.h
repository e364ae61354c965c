// Gives the account a new password.
#pragma once

#include "online/cloud/CloudSave_ServerCoroutine.h"

namespace game {

// InitParams has to come before Run: without it both passwords are empty, MakeForm gives no form
// and the request ends as failed. Only the CHANGE_OK tag in the reply counts as a success.
class CloudSave_ServerCoroutine_ChangePassword : public CloudSave_ServerCoroutine {
  BEHAVIOUR(CloudSave_ServerCoroutine_ChangePassword, CloudSave_ServerCoroutine)

 public:
  CoroutineType GetCoroutineType() const override { return CoroutineType::ChangePassword; }
  void InitParams(std::string old, std::string next) {
    oldPassword = std::move(old);
    newPassword = std::move(next);
  }

 private:
  std::optional<ServerForm> MakeForm() override;
  bool ReadReply(const std::string& reply) override { return HasTag(reply, "<CHANGE_OK>"); }

  std::string oldPassword, newPassword;
};

}  // namespace game
