/*
 * Runs an account screen and its one request. The request reports to OnStartCoroutine, which
 * clears the info line and disables the idle buttons, and to OnEndCoroutine, which releases it and
 * passes the result to the derived screen. Both ignore a request other than the one in
 * runningCoroutine. Deactivating the screen ends a request that still runs.
 */
#include "online/account/CloudSave_Screen.h"

#include "base/Log.h"
#include "base/Text.h"
#include "online/cloud/CloudSave_Controller.h"
#include "online/services/CloudSave_Config.h"
#include "online/services/CloudSave_Utils.h"

namespace game {

BEHAVIOUR_TABLE(CloudSave_Screen) {}

CloudSave_Controller& CloudSave_Screen::Controller() {
  return CloudSave_Controller::Instance();
}

void CloudSave_Screen::ActivateScreen() {
  Object().SetActive(true);
  ClearInfoMessage();
  OnActivated();
}

void CloudSave_Screen::DeactivateScreen() {
  EndRequest();
  Object().SetActive(false);
}

void CloudSave_Screen::SetInfoMessageText(const std::string& text, bool warning) {
  if (infoMessage) infoMessage->ShowText(text, warning);
}

void CloudSave_Screen::OnInfoMessage(const std::string& first, const std::string& second, bool warning) {
  SetInfoMessageText(TranslateTextWithErrorParse(first, second), warning);
}

bool CloudSave_Screen::IsOwn(const CloudSave_ServerCoroutine& request) const {
  if (&request == runningCoroutine.Get()) return true;
  engine::Log::Error("coroutine != runningCoroutine");
  return false;
}

void CloudSave_Screen::OnStartCoroutine(CloudSave_ServerCoroutine& request) {
  if (!IsOwn(request)) return;
  ClearInfoMessage();
  EnableIdleButtons(false);
  OnRequestStarted(request);
}

void CloudSave_Screen::OnEndCoroutine(CloudSave_ServerCoroutine& request) {
  if (!IsOwn(request)) return;
  // This must come before OnRequestEnded: afterwards it would destroy a request that the derived
  // screen has just started there.
  EndRequest();  // it can be read until the frame ends
  // The controller alone handles an ended session; OnRequestEnded is not called for it.
  if (request.HasEndedSession()) return Controller().OnSessionEnded(request.GetErrorCode());
  // After a failure the line keeps what was reported on it.
  if (request.GetResult()) ClearInfoMessage();
  OnRequestEnded(request);
}

void CloudSave_Screen::EndRequest() {
  if (!runningCoroutine) return;
  // The member is emptied before Destroy runs, so IsBusy is already false by then.
  std::exchange(runningCoroutine, nullptr)->Destroy();
  EnableIdleButtons(true);
}

void CloudSave_Screen::EnableIdleButtons(bool on) {
  for (const Ref<SceneObject>& button : idleButtons) button->Send("SetEnabled", on);
}

bool CloudSave_Screen::Demand(bool holds, const char* warning) {
  if (!holds) InfoMessage(warning, true);
  return holds;
}

bool CloudSave_Screen::CheckEmail(const std::string& email) {
  return Demand(CloudSave_Utils::TestValidEmailFormat(email), "tCloudEnterValidEmailMessage");
}

bool CloudSave_Screen::CheckPasswordLength(const std::string& password) {
  // Counts UTF-16 units, not bytes: "é" counts once, though it takes two bytes in UTF-8, and most
  // emoji count twice or more.
  if (engine::ToUtf16(password).size() >= CloudSave_Config::minPasswordLength) return true;
  const std::string least = std::to_string(CloudSave_Config::minPasswordLength);
  const std::string text = TranslateText("tCloudPasswordTooShortMessage");
  // A translation may mark the number with either placeholder.
  SetInfoMessageText(engine::ReplaceAll(engine::ReplaceAll(text, "%d", least), "{0}", least), true);
  return false;
}

}  // namespace game
