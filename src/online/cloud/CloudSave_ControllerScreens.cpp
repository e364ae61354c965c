// The controller's part in the scene "CloudSave": which screen comes first, and which follows which.
#include "base/Clock.h"
#include "data/Store.h"
#include "online/account/CloudSave_Screen_Login.h"
#include "online/account/CloudSave_Screen_Message.h"
#include "online/account/CloudSave_Screen_ResetPassword.h"
#include "online/account/CloudSave_Screen_TermsOfUse.h"
#include "online/cloud/CloudSave_Controller.h"
#include "online/cloud/CloudSave_GameInterface.h"
#include "online/cloud/CloudSave_StoreLogin.h"
#include "online/cloud/CloudSave_UserSession.h"
#include "online/services/CloudSave_Config.h"
#include "online/services/CloudSave_Utils.h"

namespace game {

using Adapter = CloudSave_GameInterface;
using Remembered = CloudSave_StoreLogin;
using Session = CloudSave_UserSession;

namespace {

// On_CloudInfo_Back does the counting, and the screen still comes up at counts 0 and 1. At 2 the
// launch goes on to the main menu.
constexpr int kMostInvitations = 2;

// Both are needed. LogOut removes only the password, so a player who logged out has an email here
// but no credentials.
bool HasCredentials() {
  return !Remembered::GetString(Remembered::prefsKeyEmail).empty() &&
         !Remembered::GetString(Remembered::prefsKeyPassword).empty();
}

std::optional<engine::DateTime> FirstStart() {
  return engine::DateTime::Parse(Remembered::GetString(Remembered::prefsKeyFirstTime));
}

// Nobody is asked about an account on the first day.
bool IsNewcomer() {
  // A remembered email shows that somebody has already dealt with an account, however recent the
  // first start is.
  if (Remembered::HasKey(Remembered::prefsKeyEmail)) return false;
  // Without a stored date the first start counts as now, which makes 0 hours on the same day: a
  // newcomer.
  const engine::DateTime now = engine::Clock::Now(), first = FirstStart().value_or(now);
  // Both conditions are needed. From 22:00 to 00:30 is only 2.5 hours, but the day has changed, so
  // the first day is over. The same day number a month later is stopped by the 24 hours.
  return now.HoursSince(first) < 24 && now.GetParts().day == first.GetParts().day;
}

void GoToMainMenu() {
  if (Adapter::instance) Adapter::instance->BackToMainMenuScene();
}

}  // namespace

bool CloudSave_Controller::WillOpenCloudStorageScene() {
  return CloudSave_Config::HasServer() && !HasCredentials() && !IsNewcomer();
}

// Picks the first screen from the stored login, the session and whether this is the launch. The
// order of the checks matters, as each one relies on those before it having failed.
void CloudSave_Controller::StartFirstScreen() {
  // Leaves before firstRun is touched, so a call without screens or adapter does not use up the
  // launch.
  if (!screens.loginScreen || !Adapter::instance) return;
  ShowScreen(nullptr);
  const bool isLaunch = std::exchange(firstRun, false);
  // SkipsScreensAtLaunch also stores the first date and may start a login, so it runs only at the
  // launch and only with a server.
  if (!CloudSave_Config::HasServer() || (isLaunch && SkipsScreensAtLaunch())) return GoToMainMenu();

  Adapter::instance->OnShowCloudScreens();
  if (Session::IsLoggedIn() && !Session::everyCloudEnterLoginsToServer) return ShowScreen(screens.menuScreen.Get());
  // Somebody logged in gets here only if each visit has to log in to the server again.
  if (HasCredentials() || Session::IsLoggedIn()) return ShowLoginScreen(true, false);
  if (!isLaunch || Remembered::HasKey(Remembered::prefsKeyEmail)) return ShowLoginScreen(false, isLaunch);
  if (Remembered::GetInt(Remembered::prefsKeyInfoScreenCount) >= kMostInvitations) return GoToMainMenu();
  // Set by hand, because the way from the info screen to the login runs through ShowManualLogin,
  // which leaves this flag alone.
  manualFirstLoginScreen = true;
  ShowScreen(screens.cloudInfoScreen.Get());
}

// True if the launch goes straight to the main menu. With credentials it does, and the login runs
// in the background meanwhile.
bool CloudSave_Controller::SkipsScreensAtLaunch() {
  if (!FirstStart()) {
    // Written once and then kept, as IsNewcomer measures from it. Rewriting it at each start would
    // make the first day endless.
    Remembered::SetString(Remembered::prefsKeyFirstTime, engine::Clock::Now().ToText());
    Remembered::Save();
  }
  if (HasCredentials()) StartBackgroundLogin();
  return !WillOpenCloudStorageScene() || engine::Store::Plain().GetInt("OpenSettingsOnStart") > 0;
}

// The new screen is already the current one when it is activated, so if it calls for another
// screen at once, it is itself closed properly. Null closes the open screen and leaves none.
void CloudSave_Controller::ShowScreen(CloudSave_Screen* screen) {
  if (currentScreen) currentScreen->DeactivateScreen();
  currentScreen = screen;
  if (screen) screen->ActivateScreen();
}

void CloudSave_Controller::ShowLoginScreen(bool autoLogin, bool manualFirstLogin) {
  // An automatic login clears the flag whatever the second argument says.
  manualFirstLoginScreen = !autoLogin && manualFirstLogin;
  ShowScreen(autoLogin ? screens.autoLoginScreen.Get() : screens.loginScreen.Get());
}

// Unlike ShowLoginScreen it keeps manualFirstLoginScreen, so a detour over the info screen or the
// terms of use at launch still ends in the main menu.
void CloudSave_Controller::ShowManualLogin() {
  ShowScreen(screens.loginScreen.Get());
}

void CloudSave_Controller::ShowSettings() {
  ShowScreen(screens.settingsScreen.Get());
}

void CloudSave_Controller::ShowResetScreen(bool backToSettings) {
  ShowScreen(screens.resetPasswordScreen.Get());
  if (screens.resetPasswordScreen) screens.resetPasswordScreen->Init(backToSettings);
}

void CloudSave_Controller::ShowMessageScreen(const std::string& text, bool warning, CloudSave_Screen* backToScreen,
                                             Callback<bool> resultCallback) {
  ShowScreen(screens.messageScreen.Get());
  if (screens.messageScreen) screens.messageScreen->Init(text, true, warning, backToScreen, std::move(resultCallback));
}

void CloudSave_Controller::ShowTermsOfUseScreen(const std::string& email, const std::string& password,
                                                bool newsletter) {
  ShowScreen(screens.termsOfUseScreen.Get());
  if (screens.termsOfUseScreen) screens.termsOfUseScreen->Init({email, password, newsletter});
}

void CloudSave_Controller::On_CloudInfo_Back() {
  Remembered::SetInt(Remembered::prefsKeyInfoScreenCount, Remembered::GetInt(Remembered::prefsKeyInfoScreenCount) + 1);
  Remembered::Save();
  On_LoginScreen_Back();
}

void CloudSave_Controller::On_LoginScreen_Back() {
  // Otherwise a login on a later visit could lead to the main menu instead of the account's menu.
  manualFirstLoginScreen = false;
  GoToMainMenu();
}

void CloudSave_Controller::On_LoginScreen_ShowInfo() {
  ShowScreen(screens.cloudInfoScreenLogin.Get());
}

void CloudSave_Controller::On_LoginScreen_FailedAutoLogin() {
  if (!screens.autoLoginScreen || !screens.loginScreen) return;
  // The reason stands on the screen that is about to close, so it is carried over to the login
  // screen.
  const Ref<CloudSave_InfoMessage> why = screens.autoLoginScreen->infoMessage;
  ShowLoginScreen(false, false);
  if (why) screens.loginScreen->SetInfoMessageText(why->GetText(), why->IsWarning());
}

void CloudSave_Controller::OnSessionEnded(const std::string& reason) {
  // Only an unknown account unties the game on this device from its owner. After other reasons the
  // id stays, and the player can log in to the same account again.
  if (reason == CloudSave_Utils::kUnknownAccount) Adapter::instance->ForgetSaveCloudUserId();
  ShowLoginScreen(false, false);
  if (screens.loginScreen) screens.loginScreen->InfoMessage(reason, true);
}

void CloudSave_Controller::On_LoginScreen_LoggedIn() {
  // Read before the key is deleted below. The key outlasts a restart: after a logout and a new
  // launch the known email brings up the login with the flag set, yet the key leads to the
  // account's menu. That happens for one login only.
  const bool goesOn = manualFirstLoginScreen && !Remembered::HasKey(Remembered::prefsKeyNoAutologinNextTime);
  goesOn ? On_LoginScreen_Back() : ShowScreen(screens.menuScreen.Get());
  Remembered::DeleteKey(Remembered::prefsKeyNoAutologinNextTime);
  Remembered::Save();
}

void CloudSave_Controller::OnSelectScreen_ShowLogin(bool showRegister) {
  ShowManualLogin();
  if (!screens.loginScreen) return;
  showRegister ? screens.loginScreen->OnClickSwitchRegister() : screens.loginScreen->OnClickSwitchLogin();
}

void CloudSave_Controller::On_MenuScreen_Back() {
  GoToMainMenu();
}

void CloudSave_Controller::On_MenuScreen_SetPassword() {
  EndBackgroundRequests();  // a late login would bring the old password back
  ShowScreen(screens.changePasswordScreen.Get());
}

// Requests end first, so that a late reply cannot bring back the session that is cleared next.
void CloudSave_Controller::LogOut() {
  EndBackgroundRequests();
  Remembered::SetInt(Remembered::prefsKeyNoAutologinNextTime, 1);
  Session::clearUserAndSession();
  Adapter::instance->OnLogOut();
  // The email stays, so the next launch neither logs in by itself nor takes the player for a
  // newcomer.
  Remembered::DeleteKey(Remembered::prefsKeyPassword);
  Remembered::Save();
  manualFirstLoginScreen = false;
}

void CloudSave_Controller::On_MenuScreen_Logout() {
  LogOut();
  ShowManualLogin();
}

void CloudSave_Controller::On_MessageScreen_Closed(CloudSave_Screen* backToScreen, Callback<bool> resultCallback,
                                                   bool result) {
  // The old screen comes back before the callback runs, so a screen that the callback opens stays
  // open.
  ShowScreen(backToScreen);
  resultCallback(result);
}

void CloudSave_Controller::On_SettingsScreen_Back() {
  ShowScreen(screens.menuScreen.Get());
}

void CloudSave_Controller::On_SettingsScreen_DeleteAccount() {
  ShowScreen(screens.deleteAccountScreen.Get());
}

void CloudSave_Controller::On_DeleteAccountScreen_Deleted() {
  // LogOut keeps the email, so it is removed here. The save inside LogOut then covers this change
  // too.
  Remembered::DeleteKey(Remembered::prefsKeyEmail);
  LogOut();
  Adapter::instance->ForgetSaveCloudUserId();
  if (!screens.messageScreen) return;
  ShowScreen(screens.messageScreen.Get());
  screens.messageScreen->Init(TranslateText("tCloudInfoAccountDeleted"), false, false, screens.loginScreen.Get(), {});
}

}  // namespace game
