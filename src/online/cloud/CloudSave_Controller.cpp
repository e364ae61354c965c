/*
 * Keeps the player's local saves and those of the cloud account in step while the game runs. One
 * controller outlives scene changes and has at most one background request under way, a login or a
 * store; starting either ends the other. A login brings the cloud's saves, which are compared with
 * the local ones and then imported, reported as a conflict or followed by an upload. Requests
 * report to OnEndCoroutine, while OnFrame handles timeouts and whatever had to wait for the main
 * menu. What the cloud is believed to hold is kept in the session, and uploads are made against
 * it, so it has to be updated after each successful load or store.
 */
#include "online/cloud/CloudSave_Controller.h"

#include "base/Clock.h"
#include "base/Text.h"
#include "core/services/DevLog.h"
#include "online/account/CloudSave_Screen_Login.h"
#include "online/cloud/CloudSave_GameInterface.h"
#include "online/cloud/CloudSave_ServerCoroutine_Login.h"
#include "online/cloud/CloudSave_ServerCoroutine_StoreGameSave.h"
#include "online/cloud/CloudSave_StatusLine.h"
#include "online/cloud/CloudSave_StoreLogin.h"
#include "online/cloud/CloudSave_UserSession.h"
#include "online/services/CloudSave_Config.h"
#include "online/services/CloudSave_Utils.h"
#include "scene/Scenes.h"
#include "scene/Time.h"

namespace game {

using Adapter = CloudSave_GameInterface;
using Remembered = CloudSave_StoreLogin;
using Session = CloudSave_UserSession;

namespace {

constexpr double kShortAbsence = 1;  // minutes

// A time in the future counts as long ago, so setting the clock back cannot block stores until it
// has caught up. With a limit of 1 minute, 30 seconds ago gives 0.5 and is within; 2 minutes ago
// is not.
bool IsWithin(double minutes, engine::DateTime since) {
  const double passed = engine::Clock::Now().HoursSince(since) * 60;  // below 0: the clock was set back
  return passed >= 0 && passed < minutes;
}

// Clears the reference along with the request, so a timeout is reported once. Being exactly at the
// limit is not late: begun at 100 with a timeout of 20, a request still lives at 120.
template <class Request>
bool GiveUpWhenLate(Ref<Request>& request, double startTime, int timeout) {
  if (!request || engine::Time::Now() - startTime <= timeout) return false;
  request->Destroy();
  request = nullptr;
  return true;
}

// Also while the login is under way, or has failed; "" for who has logged out.
std::string PlayersAccount() {
  if (Session::IsLoggedIn()) return Session::logged_email;
  // The missing password is what tells, even if an email address is still stored.
  const bool isLoggedOut = Remembered::GetString(Remembered::prefsKeyPassword).empty();
  return isLoggedOut ? "" : Remembered::GetString(Remembered::prefsKeyEmail);
}

// The player has deleted all that the account holds, and it does not know yet.
bool IsDeletionDue() {
  const std::string account = Remembered::GetString(Remembered::prefsKeyDeletedSaves);
  // The mark names its account, so a deletion asked for under one account is not carried out on
  // another that logs in meanwhile.
  return !account.empty() && engine::EqualIgnoringCase(account, Session::logged_email);
}

// The saves here will replace them, unless those have become another account's meanwhile: then the player is asked.
// A game that was begun since, with another device, was not meant.
void DeleteCloudSaves() {
  const uint32_t owner = Adapter::instance ? Adapter::instance->GetSaveCloudUserId() : 0;
  const std::string askedAt = Remembered::GetString(Remembered::prefsKeyDeletedSavesTime);
  const bool isNew =
      !askedAt.empty() && Adapter::instance && Adapter::instance->HaveGameSince(Session::cloudSaves, askedAt);
  // An owner of 0 means that no account is known for the local saves. Logged in as account 7,
  // owners 0 and 7 clear the session's copy, while 9 does not. The mark stays in the first case,
  // until OnSendSaveToCloud has seen a store succeed.
  if (!isNew && (owner == 0 || owner == Session::logged_account_id)) return Session::cloudSaves.Clear();
  // The deletion is given up: the cloud's saves stay in the session and go through the usual
  // comparison.
  Remembered::DeleteKey(Remembered::prefsKeyDeletedSaves);
}

}  // namespace

BEHAVIOUR_TABLE(CloudSave_Controller) {}

CloudSave_Controller& CloudSave_Controller::Instance() {
  if (!instance) instance = SceneObject::Create("CloudSave_Controller").Add<CloudSave_Controller>();
  return *instance;
}

void CloudSave_Controller::OnCreate() {
  if (instance) {
    // A later scene may bring its own controller with its own screens. The surviving one takes
    // these over and opens the first screen in its next frame, and the newcomer destroys itself.
    instance->screens = screens;
    instance->startFirtScreen = true;
    return SceneObject::Destroy(&Object());
  }
  instance = this;
  Object().KeepAcrossScenes();
  sceneListener = engine::Scenes::OnLoaded([this] { OnSceneLoaded(); });
  StartFirstScreen();
}

void CloudSave_Controller::OnDestroy() {
  // A controller that gave way in OnCreate has registered no listener.
  if (sceneListener) engine::Scenes::RemoveListener(*sceneListener);
}

void CloudSave_Controller::OnFrame() {
  if (std::exchange(startFirtScreen, false)) StartFirstScreen();
  if (std::exchange(showConflictMessageAfterLoadLevel, false) && Adapter::instance)
    Adapter::instance->ShowCloudSavesConflictMessageBox();
  if (GiveUpWhenLate(backgroundLoginCoroutine, backgroundLoginStartTime, CloudSave_Config::backgroundLoginTimeout))
    InfoMessage("tCloudErrorConnectionTimeout", true);
  if (GiveUpWhenLate(backgroundStoreCoroutine, backgroundStoreStartTime, CloudSave_Config::backgroundStoreTimeout))
    InfoMessage("tCloudErrorStoreTimeout", true);
  // The comparison that OnReceivedCloudSave put off, since importing was not possible then.
  // CompareWithCloud clears the flag.
  if (comparesInMenu && Adapter::instance && Adapter::instance->CanImportNow()) CompareWithCloud(nullptr);
  // The order matters: while the login screen is open the flag is not touched, so the look is made
  // up for once the screen has closed.
  if (!screens.loginScreen && std::exchange(looksAnew, false) && Session::IsLoggedIn() && Adapter::instance)
    StartBackgroundLogin();
}

// The player may have gone on with another device meanwhile, but not during a look at a message.
void CloudSave_Controller::OnBackground(bool into) {
  if (into) {
    leftAt = engine::Clock::Now();
  } else if (Session::IsLoggedIn() && !IsWithin(kShortAbsence, leftAt)) {
    looksAnew = true;
  }
}

void CloudSave_Controller::OnSceneLoaded() {
  if (!Adapter::instance) return;
  // Fetched anew for each scene, before the first message that is to appear on it.
  statusLineObject = Adapter::instance->GetCloudStatusLineObject();
  ShowWhoIsLoggedIn();
  if (comparesInMenu) Adapter::instance->OnImportDelayed(Session::cloudSaves);
  // The adapter can set this to have the save sent without regard to the minimum delay.
  bool ignoreLastTime = false;
  if (Adapter::instance->CanSendChangedLocalSaveInCurrentLevel(ignoreLastTime)) TrySendChangedLocalSave(ignoreLastTime);
}

void CloudSave_Controller::ShowWhoIsLoggedIn() {
  if (Session::cloudSaveDamaged) return InfoMessage("tCloudErrorStrangeReply", true);  // nothing is being stored
  if (Session::IsLoggedIn()) return InfoMessage("tCloudLoggedAsInfo", Session::GetMaskedEmail(), false);
  InfoMessage(IsLoggingIn() ? "tCloudInformationSend" : "tCloudNotLoggedInInfo", false);
}

void CloudSave_Controller::OnInfoMessage(const std::string& first, const std::string& second, bool) {
  if (auto* line = statusLineObject ? statusLineObject->Get<CloudSave_StatusLine>() : nullptr) line->Say(first, second);
}

// --- In the background.

bool CloudSave_Controller::IsLoggingIn() {
  return instance && instance->backgroundLoginCoroutine;
}

void CloudSave_Controller::EndBackgroundRequests() {
  // The reference is cleared before the request is destroyed, so OnEndCoroutine can no longer take
  // it for the current one.
  if (backgroundStoreCoroutine) std::exchange(backgroundStoreCoroutine, nullptr)->Destroy();
  if (backgroundLoginCoroutine) std::exchange(backgroundLoginCoroutine, nullptr)->Destroy();
}

// Needs Adapter::instance, because the local saves go along with the request. The account comes
// from the running session, or from what is remembered if there is none.
void CloudSave_Controller::StartBackgroundLogin() {
  EndBackgroundRequests();  // their answers may be old by now, and this one tells what has arrived
  lastStoreTime.reset();    // both sides are brought together at once
  auto& login = CloudSave_ServerCoroutine::Instantiate<CloudSave_ServerCoroutine_Login>(*this, true);
  backgroundLoginCoroutine = login;
  backgroundLoginStartTime = engine::Time::Now();
  Session::Login account = Session::GetLogin();  // not every device can remember the password
  if (!Session::IsLoggedIn())
    account = {Remembered::GetString(Remembered::prefsKeyEmail), Remembered::GetString(Remembered::prefsKeyPassword)};
  login.InitParams(false, account.email, account.password, false, Adapter::instance->ExportGameSaves());
  Run(login.Run());
}

void CloudSave_Controller::TrySendChangedLocalSave(bool ignoreLastTime) {
  // Only the player replaces a game that is not known, or did not arrive whole.
  const bool knowsCloud = Session::cloudSaveReceived && !Session::cloudSaveDamaged;
  if (!Session::IsLoggedIn() || !Adapter::instance || !knowsCloud) return;
  CloudSave_Controller& self = Instance();
  // ignoreLastTime lifts the minimum delay but nothing else. A login under way has precedence,
  // because its answer may change what there is to send.
  if (self.screens.loginScreen || IsLoggingIn() || (!ignoreLastTime && self.IsTooSoonToStore())) return;
  Adapter& adapter = *Adapter::instance;
  std::optional<CloudSave_Saves> saves = adapter.MakeUpload(Session::cloudSaves, false);
  // Without a value there is nothing to send, and the time of the last store stays as it was.
  if (!saves) return;
  adapter.LogSaves("TrySendChangedLocalSave - sending", *saves);
  // Counts from the sending and not from the answer, so a store that fails also has to wait out
  // the delay.
  self.SetLastStoreTime();
  self.StartBackgroundStore(std::move(*saves));
}

void CloudSave_Controller::TrySendDeletedSave() {
  const std::string account = PlayersAccount();
  if (account.empty()) return;
  // Written down before anything is sent, so the wish survives a failed store or the end of the
  // game. OnReceivedCloudSave then finds it at the next login.
  Remembered::SetString(Remembered::prefsKeyDeletedSaves, account);
  Remembered::SetString(Remembered::prefsKeyDeletedSavesTime, engine::Clock::Now().ToText());
  Remembered::Save();
  Session::cloudSaves.Clear();
  // While a login is still under way, the mark above is what carries the deletion; the answer to
  // that login meets it in OnReceivedCloudSave.
  if (!Session::IsLoggedIn() || !Adapter::instance) return;
  CloudSave_Saves local = Adapter::instance->ExportGameSaves();
  Adapter::instance->LogSaves("TrySendDeletedSave - sending", local);
  // Goes out without the minimum delay and without setting its time. It also ends a login under
  // way, whose answer would be out of date.
  Instance().StartBackgroundStore(std::move(local));
}

bool CloudSave_Controller::IsTooSoonToStore() const {
  // With no time set, as after StartBackgroundLogin or ResetLastSendTime, a store may go at once.
  return lastStoreTime && IsWithin(Session::minimumDelayBetweenSavesInMinutes, *lastStoreTime);
}

void CloudSave_Controller::SetLastStoreTime() {
  lastStoreTime = engine::Clock::Now();
}

void CloudSave_Controller::ResetLastSendTime() {
  if (instance) instance->lastStoreTime.reset();
}

void CloudSave_Controller::StartBackgroundStore(CloudSave_Saves saves) {
  EndBackgroundRequests();  // two stores might arrive in the wrong order, and a login bring back what was just deleted
  auto& store = CloudSave_ServerCoroutine::Instantiate<CloudSave_ServerCoroutine_StoreGameSave>(*this, true);
  // Set before Run, because OnEndCoroutine recognises the request by this reference.
  backgroundStoreCoroutine = store;
  backgroundStoreStartTime = engine::Time::Now();
  store.InitParams(std::move(saves));
  Run(store.Run());
}

void CloudSave_Controller::OnEndCoroutine(CloudSave_ServerCoroutine& request) {
  if (&request == backgroundLoginCoroutine.Get()) {
    // Cleared before FinishLogin, for two reasons: TrySendChangedLocalSave refuses while a login
    // counts as running, and EndBackgroundRequests would destroy the request whose saves are still
    // being read. The store below is taken out for the same second reason.
    const Ref<CloudSave_ServerCoroutine_Login> login = std::exchange(backgroundLoginCoroutine, nullptr);
    if (login->GetResult()) FinishLogin(*login);
  } else if (&request == backgroundStoreCoroutine.Get()) {
    FinishStore(*std::exchange(backgroundStoreCoroutine, nullptr));
  }
  if (request.HasEndedSession() && screens.loginScreen) OnSessionEnded(request.GetErrorCode());
  // Comes last, since the steps above still read from the request. One that is neither the current
  // login nor the current store gets just this and the check for an ended session.
  request.Destroy();
}

void CloudSave_Controller::FinishStore(const CloudSave_ServerCoroutine_StoreGameSave& store) {
  if (store.GetErrorCode() == CloudSave_Utils::kMissingSaveData) {
    // The first refusal turns this to true and starts a login, which may lead to another store. If
    // that is refused too, it turns to false and the chain stops; a refusal after that would start
    // a login again. A successful store sets it back to false.
    wasStoreRefused = !wasStoreRefused;  // twice in a row: this one waits for the next save, or it might never end
    if (!wasStoreRefused) return;
    return StartBackgroundLogin();  // another device has stored something since this one last looked
  }
  if (!store.GetResult()) return;
  wasStoreRefused = false;
  OnSendSaveToCloud(store.GetStoringSaves());
  ShowWhoIsLoggedIn();
}

void CloudSave_Controller::FinishLogin(const CloudSave_ServerCoroutine_Login& login) {
  // Has to come first: the message below and IsDeletionDue both read the session that begins here.
  login.BeginSession();
  ShowWhoIsLoggedIn();
  // A login can succeed without its saves. The session then begins, but nothing is compared and
  // cloudSaveReceived is left as it was.
  if (login.GetLoadSaveResult()) OnReceivedCloudSave(nullptr, login.GetLoadedSaves(), true);
}

// --- When the server has told what it holds.

void CloudSave_Controller::OnReceivedCloudSave(const CloudSave_Screen* onScreen, const CloudSave_Saves& cloudSaves,
                                               bool compareAndImport) {
  Session::cloudSaveReceived = true;
  Session::cloudSaves = cloudSaves;
  // Before any comparison, or saves that the player has deleted would be imported again.
  if (IsDeletionDue()) DeleteCloudSaves();
  if (!compareAndImport || !Adapter::instance || (onScreen && onScreen == screens.menuScreen.Get())) return;
  // Without a screen, the comparison waits until an import is possible, and OnFrame makes up for
  // it. Until then local changes are still sent below.
  if (onScreen || Adapter::instance->CanImportNow()) return CompareWithCloud(onScreen);
  comparesInMenu = true;
  Adapter::instance->OnImportDelayed(Session::cloudSaves);
  TrySendChangedLocalSave(false);
}

void CloudSave_Controller::CompareWithCloud(const CloudSave_Screen* onScreen) {
  comparesInMenu = false;
  Adapter& adapter = *Adapter::instance;
  // Tells how the cloud compares with the local saves, so Worse means that the local ones are
  // ahead. Both this and takesOver are worked out before the import, which changes the local
  // saves.
  const CompareSaveResult cloud = adapter.CompareSave(Session::cloudSaves, adapter.ExportGameSaves());
  const bool takesOver = adapter.LacksSavesOf(Session::cloudSaves);
  if (takesOver) {  // what the cloud lacks follows from the main menu, which is loaded anew
    adapter.LogSaves("OnReceivedCloudSave - Better - importing", Session::cloudSaves);
    if (!adapter.ImportGameSave(Session::cloudSaves, false)) InfoMessage("tCloudErrorStrangeReply", true);
  }
  if (IsConflict(cloud)) {
    DevLog::Log("Cloud: OnReceivedCloudSave - Conflict");
    const bool isFirstLogin = onScreen && onScreen == screens.loginScreen.Get() && manualFirstLoginScreen &&
                              !Remembered::HasKey(Remembered::prefsKeyNoAutologinNextTime);
    // An import loads the main menu anew, so a message shown now would not last. It is put off to
    // a later frame in that case, and after a first login by hand; otherwise it appears at once.
    showConflictMessageAfterLoadLevel = isFirstLogin || (takesOver && !onScreen);
    if (!showConflictMessageAfterLoadLevel) adapter.ShowCloudSavesConflictMessageBox();
  }
  if (takesOver) return;
  if (cloud == CompareSaveResult::Equal) adapter.OnStored(Session::cloudSaves);
  if (cloud == CompareSaveResult::Worse) DevLog::Log("Cloud: OnReceivedCloudSave - Worse - sending Better to Cloud");
  // Also reached after a conflict; MakeUpload decides what may be sent, if anything.
  TrySendChangedLocalSave(false);
}

void CloudSave_Controller::OnSendSaveToCloud(const CloudSave_Saves& localSaves) {
  DevLog::Log("Cloud: OnSendSaveToCloud");
  Session::cloudSaveReceived = true;
  // A store that succeeded has replaced what did not arrive whole, so TrySendChangedLocalSave may
  // send again.
  Session::cloudSaveDamaged = false;
  if (IsDeletionDue()) Remembered::DeleteKey(Remembered::prefsKeyDeletedSaves);
  if (Adapter::instance) Adapter::instance->OnStored(localSaves);
  // localSaves must not be Session::cloudSaves itself, which is moved from before the new value is
  // assigned.
  const CloudSave_Saves before = std::exchange(Session::cloudSaves, localSaves);
  // Only the properties of changed saves were sent; the server keeps the others.
  for (int i = 0; i < localSaves.GetSavesCount(); ++i) {
    const std::string& name = localSaves.GetSaveName(i);
    CloudSave_Save::Properties properties = localSaves.GetSaveProperties(i);
    // Properties are matched by the second member of the pair. If the session had (1, "gold") and
    // (2, "level") and (5, "gold") was sent, the result is (5, "gold") and (2, "level"). Without
    // this the session would lack what the server still holds, and later comparisons would be
    // wrong.
    for (const auto& old : before.GetSaveProperties(name))
      if (std::ranges::none_of(properties, [&old](const auto& now) { return now.second == old.second; }))
        properties.push_back(old);
    Session::cloudSaves.AddSave(name, localSaves.GetSave(i), std::move(properties));
  }
}

}  // namespace game
