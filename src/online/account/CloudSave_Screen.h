// What all account screens share: the controller shows one at a time, each runs one request at most, and tells on its
// info line how that goes. Leaving a screen ends its request.
#pragma once

#include "online/account/CloudSave_InfoMessage.h"
#include "online/cloud/CloudSave_ServerCoroutine.h"

namespace game {

class CloudSave_Controller;

class CloudSave_Screen : public CloudSave_CoroutineCallback {
  BEHAVIOUR(CloudSave_Screen, CloudSave_CoroutineCallback)

 public:
  void ActivateScreen();
  void DeactivateScreen();
  void SetInfoMessageText(const std::string& text, bool warning);
  void ClearInfoMessage() { SetInfoMessageText("", false); }
  void OnStartCoroutine(CloudSave_ServerCoroutine& request) final;
  void OnEndCoroutine(CloudSave_ServerCoroutine& request) final;

  Ref<CloudSave_InfoMessage> infoMessage;
  std::vector<Ref<SceneObject>> idleButtons;  // greyed while a request runs

 protected:
  static CloudSave_Controller& Controller();
  virtual void OnActivated() {}
  virtual void OnRequestStarted(CloudSave_ServerCoroutine&) {}
  virtual void OnRequestEnded(CloudSave_ServerCoroutine&) {}  // another one may be started
  void OnInfoMessage(const std::string& first, const std::string& second, bool warning) override;

  bool IsBusy() const { return bool(runningCoroutine); }
  template <class Request, class... Params>
  void StartRequest(Params&&... params) {
    Request& request = CloudSave_ServerCoroutine::Instantiate<Request>(*this);
    runningCoroutine = request;
    if constexpr (sizeof...(params) > 0) request.InitParams(std::forward<Params>(params)...);
    Run(request.Run());
  }

  // These say on the info line what is wrong.
  bool Demand(bool holds, const char* warning);
  bool CheckEmail(const std::string& email);
  bool CheckPasswordLength(const std::string& password);

 private:
  bool IsOwn(const CloudSave_ServerCoroutine& request) const;
  void EndRequest();
  void EnableIdleButtons(bool on);

  Ref<CloudSave_ServerCoroutine> runningCoroutine;
};

}  // namespace game
