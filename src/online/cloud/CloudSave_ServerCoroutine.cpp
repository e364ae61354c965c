/*
 * Carries a form to the server and turns the answer into a result for the owner. Run gets the form
 * from the derived request, posts it, waits, and has TakeAnswer judge the reply through ReadReply;
 * after a success, GoesOn may ask for another round. The callback hears of the start, the messages
 * and the end.
 */
#include "online/cloud/CloudSave_ServerCoroutine.h"

#include "base/Log.h"
#include "online/cloud/CloudSave_UserSession.h"
#include "online/services/CloudSave_Debug.h"
#include "online/services/CloudSave_Utils.h"

namespace game {

BEHAVIOUR_TABLE(CloudSave_ServerCoroutine) {}

Routine CloudSave_ServerCoroutine::Run() {
  CallOnStart();
  do {
    // Reset in each round, so a later round that gets no form or no answer leaves the whole
    // request failed.
    result = hasEndedSession = false;
    errorCode.clear();
    std::optional<ServerForm> form = MakeForm();
    if (!form) break;
    // Must be read before Post moves the form away. TakeAnswer needs the login that was sent, as
    // the session may change during the wait.
    const CloudSave_UserSession::Login login = form->SessionLogin();
    const WWWwrapper www = std::move(*form).Post();
    InfoMessage("tCloudInformationSend", false);
    co_await www.Finished();
    if (callback) TakeAnswer(www, login);
  } while (result && GoesOn());
  CallOnEnd();
}

void CloudSave_ServerCoroutine::TakeAnswer(const WWWwrapper& www, const CloudSave_UserSession::Login& login) {
  if (const std::optional<std::string> error = www.error()) {
    InfoMessage("tCloudServerCantBeReached", true);
    return engine::Log::Error("Server can't be reached. " + *error);
  }
  const std::string reply = www.text();
  if (CloudSave_Debug::debugLog) engine::Log::Info(reply);
  result = ReadReply(reply);
  if (result) return;
  const bool isLoginRefused = !login.email.empty() && CloudSave_Utils::IsLoginRefused(reply);
  // If EndOf returns false while somebody is logged in, the refusal is dropped without a message
  // or an error code.
  hasEndedSession = isLoginRefused && CloudSave_UserSession::EndOf(login);
  // The player may have changed the password meanwhile, or the account.
  if (isLoginRefused && !hasEndedSession && CloudSave_UserSession::IsLoggedIn()) return;
  constexpr size_t kMostLogged = 1000;
  engine::Log::Info(reply.substr(0, kMostLogged));
  // A network's login page, say, is nothing to put before a player.
  const std::optional<CloudSave_Utils::Error> error = CloudSave_Utils::ParseErrorCode(reply);
  if (error) errorCode = error->errorText;
  InfoMessage(error ? reply : "tCloudErrorStrangeReply", true);
}

void CloudSave_ServerCoroutine::Destroy() {
  callback = nullptr;
  SceneObject::Destroy(&Object());
}

void CloudSave_ServerCoroutine::CallOnStart() {
  isRunning = true;
  if (callback) callback->OnStartCoroutine(*this);
}

void CloudSave_ServerCoroutine::CallOnEnd() {
  // Cleared first, so that the owner finds IsRunning false inside OnEndCoroutine.
  isRunning = false;
  if (callback) callback->OnEndCoroutine(*this);
}

void CloudSave_ServerCoroutine::InfoMessage(const std::string& strMsg, bool warning) {
  if (callback) callback->InfoMessage(strMsg, warning);
}

}  // namespace game
