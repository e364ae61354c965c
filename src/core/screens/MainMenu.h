// What the main menu does: starts or continues the game, ends it, deletes all saves after two warnings, tells the
// version and what is new in it, and asks the small questions of the menu's screens.
#pragma once

#include "ui/common/Common.h"

namespace game {

class MainMenu : public Behaviour {
  BEHAVIOUR(MainMenu, Behaviour)

 public:
  using Answer = Callback<bool>;

  // False, and nothing is shown, where there is no menu. The text is no key.
  static bool ShowMessageBox(const std::string& msg, bool yesno, Answer callback);

  void OnStartGame();
  void OnExit();
  void OnCloud();
  void SaveSettings();
  void OnApplyNewLanguageChange();
  void UpdateCreditsText();
  void OnDeleteSave();
  void OnMessageBoxYes() { AnswerMessageBox(true); }
  void OnMessageBoxNo() { AnswerMessageBox(false); }
  void OnMessageBoxClose() { AnswerMessageBox(true); }

  void OnCreate() override;
  void OnStart() override;
  void OnFrame() override;
  void OnDestroy() override;

  static inline Ref<MainMenu> instance;

  Ref<SceneObject> mainScreen, openSettingsOnStart, newLanguageChangeScreen;
  Ref<SceneObject> testBuildText;
  Ref<SceneObject> updateOffer;                               // the button on which `updateAvailableInfo` stands
  std::vector<Ref<Text3D>> versionTexts, versionUnderscores;  // each underline belongs to the text at its place
  Ref<Text3D> versionInfo, specialVersionInfo, updateAvailableInfo, creditsText, newLanguageChangeText;
  Ref<SceneObject> messageBoxWindow, messageBoxButtonYes, messageBoxButtonNo, messageBoxButtonClose;
  Ref<Text3D> messageBoxText;
  Ref<SceneObject> cloudLoggedOn, cloudLoggedOff;

 private:
  void ShowVersion();
  void ShowVersionInfo();
  void OfferUpdate();
  void ShowCloudState(bool isLoggedIn);
  void OfferNewLanguage();
  void ShowAdsConsentWindow();
  void OnCloseAdsConsentWindow();
  bool IsMainScreenShown() const { return mainScreen && mainScreen->IsActive(); }
  void ShowMainScreen(bool show);
  void AnswerMessageBox(bool yes);
  void WarnBeforeDeleting(int step);
  void OnDeleteSaveAnswer(bool yes);
  Routine WarnAgain();
  Routine Exit();
  Routine OpenCloud();

  bool loading = false;  // the menu is being left: it takes no more orders
  bool checkUpdateAvailableInfo = false;
  int deleteSaveStep = 0;
  Answer messageBoxCallback;
  bool lastCloudLogged = false;
  std::string shownLanguage;  // of the version and its news
};

}  // namespace game
