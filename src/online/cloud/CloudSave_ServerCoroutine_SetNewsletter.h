// Tells the server whether the player wants news by e-mail.
#pragma once

#include "online/cloud/CloudSave_ServerCoroutine.h"

namespace game {

class CloudSave_ServerCoroutine_SetNewsletter : public CloudSave_ServerCoroutine {
  BEHAVIOUR(CloudSave_ServerCoroutine_SetNewsletter, CloudSave_ServerCoroutine)

 public:
  CoroutineType GetCoroutineType() const override { return CoroutineType::SetNewsletter; }
  void InitParams(bool isSigned) { signed_ = isSigned; }

 private:
  std::optional<ServerForm> MakeForm() override;
  bool ReadReply(const std::string& reply) override { return HasTag(reply, "<OK>"); }

  bool signed_ = false;
};

}  // namespace game
