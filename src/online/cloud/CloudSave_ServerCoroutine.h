// One talk with the cloud server: a form goes out, a tagged text comes back. Its owner runs it, and destroys it once
// it has read the result or no longer cares:
//
//   auto& request = CloudSave_ServerCoroutine::Instantiate<CloudSave_ServerCoroutine_SetNewsletter>(*this);
//   request.InitParams(true);
//   Run(request.Run());  // OnEndCoroutine(request) follows
#pragma once

#include "base/EnumNames.h"
#include "online/cloud/CloudSave_CoroutineCallback.h"
#include "online/cloud/ServerForm.h"

namespace game {

NAMED_ENUM(CoroutineType, ChangePassword, LoadGameSave, Login, OpenSSLSession, SendResetPassword, StoreGameSave,
           SetNewsletter, DeleteAccount)

class CloudSave_ServerCoroutine : public Behaviour {
  BEHAVIOUR(CloudSave_ServerCoroutine, Behaviour)

 public:
  template <class Request>
  static Request& Instantiate(CloudSave_CoroutineCallback& callback, bool keepAcrossScenes = false) {
    Request& request = SceneObject::Create("Request").Add<Request>();
    request.Object().SetName(engine::NameOf(request.GetCoroutineType()));
    if (keepAcrossScenes) request.Object().KeepAcrossScenes();
    request.callback = callback;
    return request;
  }

  Routine Run();
  void Destroy();  // the transfer ends, and nothing more is reported
  bool IsRunning() const { return isRunning; }
  bool GetResult() const { return result; }
  const std::string& GetErrorCode() const { return errorCode; }  // the server's; "" without one
  bool HasEndedSession() const { return hasEndedSession; }       // the account is gone, or has another password
  virtual CoroutineType GetCoroutineType() const = 0;

 protected:
  virtual std::optional<ServerForm> MakeForm() = 0;      // none: it cannot be asked, and ends without a word
  virtual bool ReadReply(const std::string& reply) = 0;  // true for a success
  virtual bool GoesOn() { return false; }                // after a success: with another form
  static bool HasTag(const std::string& reply, std::string_view tag) { return reply.find(tag) != reply.npos; }

 private:
  void CallOnStart();
  void CallOnEnd();
  void InfoMessage(const std::string& strMsg, bool warning);
  void TakeAnswer(const WWWwrapper& www, const CloudSave_UserSession::Login& login);

  Ref<CloudSave_CoroutineCallback> callback;
  bool isRunning = false;
  bool result = false;
  std::string errorCode;
  bool hasEndedSession = false;
};

}  // namespace game
