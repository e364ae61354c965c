// Ties the cloud to the game: logs in and stores changed saves in the background, and decides what happens when the
// server's saves are not those of the device. In the scene "CloudSave" it leads from one account screen to the next.
// The first one lives as long as the process; each later visit of that scene only hands it new screens.
#pragma once

#include "base/DateTime.h"
#include "online/cloud/CloudSave_CoroutineCallback.h"
#include "online/cloud/CloudSave_Saves.h"

namespace game {

class CloudSave_Screen;
class CloudSave_Screen_Login;
class CloudSave_Screen_Message;
class CloudSave_Screen_ResetPassword;
class CloudSave_Screen_TermsOfUse;
class CloudSave_ServerCoroutine_Login;
class CloudSave_ServerCoroutine_StoreGameSave;

class CloudSave_Controller : public CloudSave_CoroutineCallback {
  BEHAVIOUR(CloudSave_Controller, CloudSave_CoroutineCallback)

 public:
  // For the game.
  static CloudSave_Controller& Instance();  // made, without screens, when there is none
  static bool IsLoggingIn();                // what the cloud holds may replace the saves here
  static void TrySendChangedLocalSave(bool ignoreLastTime);
  static void TrySendDeletedSave();  // or as soon as the account can be reached
  static void ResetLastSendTime();
  static bool WillOpenCloudStorageScene();
  void ShowWhoIsLoggedIn();  // on the main menu's status line

  // For the screens.
  void SetLastStoreTime();
  void EndBackgroundRequests();  // before another account can log in
  void OnReceivedCloudSave(const CloudSave_Screen* onScreen, const CloudSave_Saves& cloudSaves, bool compareAndImport);
  void OnSendSaveToCloud(const CloudSave_Saves& localSaves);
  void ShowScreen(CloudSave_Screen* screen);
  void ShowLoginScreen(bool autoLogin, bool manualFirstLogin);
  void ShowMessageScreen(const std::string& text, bool warning, CloudSave_Screen* backToScreen,
                         Callback<bool> resultCallback);
  void ShowTermsOfUseScreen(const std::string& email, const std::string& password, bool newsletter);

  void On_CloudInfo_Yes() { ShowManualLogin(); }
  void On_CloudInfo_CloseToLogin() { ShowManualLogin(); }
  void On_CloudInfo_No() { On_CloudInfo_Back(); }
  void On_CloudInfo_Back();
  void On_LoginScreen_Back();
  void On_LoginScreen_ShowInfo();
  void On_LoginScreen_FailedAutoLogin();
  void OnSessionEnded(const std::string& reason);
  void On_LoginScreen_LoggedIn();
  void On_LoginScreen_ResetPassword() { ShowResetScreen(false); }
  void OnSelectScreen_ShowLogin(bool showRegister);
  void On_MenuScreen_Back();
  void On_MenuScreen_Settings() { ShowSettings(); }
  void On_MenuScreen_SetPassword();
  void On_MenuScreen_Logout();
  void On_ChangePasswordScreen_Back() { ShowSettings(); }
  void On_ResetPasswordScreen_Back(bool backToSettings) { backToSettings ? ShowSettings() : ShowManualLogin(); }
  void On_MessageScreen_Closed(CloudSave_Screen* backToScreen, Callback<bool> resultCallback, bool result);
  void On_SettingsScreen_Back();
  void On_SettingsScreen_ChangePassword() { On_MenuScreen_SetPassword(); }
  void On_SettingsScreen_ResetPassword() { ShowResetScreen(true); }
  void On_SettingsScreen_DeleteAccount();
  void On_DeleteAccountScreen_Back() { ShowSettings(); }
  void On_DeleteAccountScreen_Deleted();
  void On_TermsOfUseScreen_No() { ShowManualLogin(); }
  void On_TermsOfUseScreen_Completed() { ShowManualLogin(); }

  void OnCreate() override;
  void OnFrame() override;
  void OnBackground(bool into) override;
  void OnDestroy() override;
  void OnEndCoroutine(CloudSave_ServerCoroutine& request) override;

  // They go with their scene: while the login screen is there, the scene is open.
  struct Screens {
    Ref<CloudSave_Screen> cloudInfoScreen, cloudInfoScreenLogin;
    Ref<CloudSave_Screen_Login> loginScreen, autoLoginScreen;
    Ref<CloudSave_Screen> menuScreen, changePasswordScreen, settingsScreen, deleteAccountScreen;
    Ref<CloudSave_Screen_ResetPassword> resetPasswordScreen;
    Ref<CloudSave_Screen_Message> messageScreen;
    Ref<CloudSave_Screen_TermsOfUse> termsOfUseScreen;
  } screens;

 private:
  void OnInfoMessage(const std::string& first, const std::string& second, bool warning) override;
  void OnSceneLoaded();
  void StartBackgroundLogin();
  void StartBackgroundStore(CloudSave_Saves saves);
  void FinishLogin(const CloudSave_ServerCoroutine_Login& login);
  void FinishStore(const CloudSave_ServerCoroutine_StoreGameSave& store);
  void CompareWithCloud(const CloudSave_Screen* onScreen);
  bool IsTooSoonToStore() const;

  void StartFirstScreen();
  bool SkipsScreensAtLaunch();
  void ShowManualLogin();
  void ShowSettings();
  void ShowResetScreen(bool backToSettings);
  void LogOut();

  static inline Ref<CloudSave_Controller> instance;
  static inline bool firstRun = true;

  Ref<CloudSave_ServerCoroutine_Login> backgroundLoginCoroutine;
  Ref<CloudSave_ServerCoroutine_StoreGameSave> backgroundStoreCoroutine;
  double backgroundLoginStartTime = 0, backgroundStoreStartTime = 0;  // game time
  std::optional<engine::DateTime> lastStoreTime;
  engine::DateTime leftAt;           // when the game went into the background
  std::optional<int> sceneListener;  // only the one that stays has it
  bool startFirtScreen = false;
  bool manualFirstLoginScreen = false;  // the login came up by itself at launch, so the main menu follows it
  bool showConflictMessageAfterLoadLevel = false;
  bool looksAnew = false;        // as soon as no account screen is open
  bool comparesInMenu = false;   // the cloud's saves came while somebody played
  bool wasStoreRefused = false;  // the last one
  Ref<CloudSave_Screen> currentScreen;
  Ref<SceneObject> statusLineObject;
};

}  // namespace game
