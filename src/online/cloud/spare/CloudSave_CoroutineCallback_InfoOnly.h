// For a request inside another one: its messages reach the outer caller, its start and end do not.
#pragma once

#include "online/cloud/CloudSave_CoroutineCallback.h"

namespace game {

class CloudSave_CoroutineCallback_InfoOnly : public CloudSave_CoroutineCallback {
  BEHAVIOUR(CloudSave_CoroutineCallback_InfoOnly, CloudSave_CoroutineCallback)

 public:
  Ref<CloudSave_CoroutineCallback> baseCallback;

 private:
  void OnInfoMessage(const std::string& first, const std::string& second, bool warning) override;
};

}  // namespace game
