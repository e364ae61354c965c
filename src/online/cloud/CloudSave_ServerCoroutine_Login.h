// Logs in, or makes a new account. The reply brings the account's values and its saves; those that the device has
// already come without their data.
#pragma once

#include "online/cloud/CloudSave_Reply.h"
#include "online/cloud/CloudSave_ServerCoroutine.h"

namespace game {

class CloudSave_ServerCoroutine_Login : public CloudSave_ServerCoroutine {
  BEHAVIOUR(CloudSave_ServerCoroutine_Login, CloudSave_ServerCoroutine)

 public:
  CoroutineType GetCoroutineType() const override { return CoroutineType::Login; }
  void InitParams(bool register_, std::string email, std::string password, bool newsletter,
                  CloudSave_Saves localSavesToCompare);
  bool GetLoadSaveResult() const { return GetResult() && answer.TellsSaves(); }
  const CloudSave_Saves& GetLoadedSaves() const;
  void BeginSession() const;  // after a success: this account is the one that is logged in

 private:
  std::optional<ServerForm> MakeForm() override;
  bool ReadReply(const std::string& reply) override;

  static inline bool firstLogin = true;  // of the process
  bool isRegistration = false, newsletter = false;
  std::string email, password;
  CloudSave_Saves localSavesToCompare;
  CloudSave_Reply answer;
};

}  // namespace game
