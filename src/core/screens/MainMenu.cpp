/*
 * Runs the main menu. At its start it chooses what is seen first; then it looks each frame for
 * changes in language, cloud login, downloaded configuration and consent requests, and writes anew
 * what depends on them. The ways out share the flag `loading`, so the first one taken shuts out
 * the others. All questions use one box with one stored callback, and `deleteSaveStep` tells which
 * of the two warnings an answer belongs to.
 */
#include "core/screens/MainMenu.h"

#include "app/App.h"
#include "base/Text.h"
#include "core/flow/MUI_click_LoadScene_Fade.h"
#include "core/screens/WindowChooseSteering.h"
#include "core/services/DevLog.h"
#include "core/services/GameConfig.h"
#include "core/services/MUI_data.h"
#include "core/services/Platform.h"
#include "core/services/SaveWrapper.h"
#include "core/services/SceneName.h"
#include "core/services/Trl.h"
#include "core/testers/TestingHelper.h"
#include "data/Store.h"
#include "graphics/Text3D.h"
#include "mission/dialogue/Dialogue.h"
#include "mission/dialogue/Fade.h"
#include "online/adverts/AdsManager.h"
#include "online/cloud/CloudSave_Controller.h"
#include "online/cloud/CloudSave_UserSession.h"
#include "online/community/ServerWWW.h"
#include "online/promotion/GamesPromoConfig.h"
#include "online/services/CloudSave_Config.h"
#include "scene/Scenes.h"
#include "state/player/Player.h"
#include "state/saves/GameOwner.h"
#include "ui/common/Show.h"

namespace game {

using engine::Seconds;
using engine::Store;

BEHAVIOUR_TABLE(MainMenu) {
  table.Operation<&MainMenu::SaveSettings>("SaveSettings");
  table.Operation<&MainMenu::OnDeleteSave>("OnDeleteSave");
}

namespace {

// A positive number opens the settings at the next start of the menu; OnStart deletes it, so it
// works once.
constexpr const char* kOpenSettings = "OpenSettingsOnStart";

// Lines for some devices begin with a mark. False when the line is not for this one.
bool TakeMark(std::string_view& line) {
  constexpr std::pair<std::string_view, bool> kMarks[] = {
      {"<net>", true}, {"<kbd>", Platform::keyboardAvailable}, {"<android>", Platform::android}};
  // One mark at most is cut off. Without a keyboard "<kbd>Press F1" becomes "Press F1" and gives
  // false, so the caller drops the line; a line without a mark stays whole and gives true.
  for (const auto& [mark, isForThisDevice] : kMarks) {
    if (!line.starts_with(mark)) continue;
    line.remove_prefix(mark.size());
    return isForThisDevice;
  }
  return true;
}

}  // namespace

void MainMenu::OnCreate() {
  // A second menu does not displace the first, and OnDestroy clears the place only for the menu
  // that holds it.
  if (!instance) instance = this;
  GamesPromoConfig::Init(Trl::GetCurrentLanguageCode, ServerWWW::SetNewsletterSettingVoid, GameConfig::GetConfigValue,
                         GameConfig::GetConfigKeysAndValuesStartingWith);
  // This also sets `lastCloudLogged`, so OnFrame compares with the real state from its first call.
  ShowCloudState(CloudSave_UserSession::IsLoggedIn());
  if (TestingHelper::instance && TestingHelper::IsTesterAccountLoggedIn() &&
      GameConfig::GetConfigValueAsBool("TestersDevLog"))
    DevLog::Activate(GameConfig::GetApplicationVersion());
}

void MainMenu::OnDestroy() {
  if (instance == this) instance = nullptr;
}

void MainMenu::OnStart() {
  if (specialVersionInfo && Platform::testVersionWithoutSaves) specialVersionInfo->text = "INTERNAL TESTING VERSION";
  // The check is asked for only where the button exists, so OfferUpdate can use `updateOffer`
  // without testing it.
  if (updateOffer) {
    updateOffer->SetActive(false);
    checkUpdateAvailableInfo = true;
  }
  Show(testBuildText, false);
  ShowVersion();
  ShowVersionInfo();

  if (Store::Plain().GetInt(kOpenSettings) > 0) {
    // Deleted and flushed before the settings open. This branch goes before the consent window,
    // which then waits until OnFrame finds the main screen shown.
    Store::Plain().Delete(kOpenSettings);
    Store::Flush();
    ShowMainScreen(false);
    Show(openSettingsOnStart, true);
  } else if (AdsManager::IsWaitingForAdsConsentEdit()) {
    ShowAdsConsentWindow();
  }
}

void MainMenu::ShowVersion() {
  shownLanguage = Trl::GetLanguage();
  constexpr int kMostUnderscores = 16;
  for (size_t i = 0; i < versionTexts.size(); ++i) {
    if (!versionTexts[i]) continue;
    Write(versionTexts[i], Trl::Get("tVerPrefix") + " " + GameConfig::GetApplicationVersion());
    // There may be fewer underlines than texts; a text without one is still written.
    const Ref<Text3D> line = i < versionUnderscores.size() ? versionUnderscores[i] : nullptr;
    if (!line || !line->Object().IsActive()) continue;
    const float width = versionTexts[i]->WorldBounds().Size().x;
    // The underline grows until it is as wide as the text. If each underscore added 0.3 to a line
    // under a text 2 wide, it would stop at seven (2.1). The limit of 16 ends the loop even if the
    // width does not grow.
    line->text = "_";
    while (line->text.size() < kMostUnderscores && line->WorldBounds().Size().x < width) line->text += '_';
  }
}

void MainMenu::ShowVersionInfo() {
  if (!versionInfo) return;
  const std::string version = GameConfig::GetApplicationVersion();
  // Version "1.2" looks for the key "tVersionInfo1.2"; where there is none, "Ver. 1.2" is shown.
  const std::string key = "tVersionInfo" + version;
  const std::string source = engine::ReplaceAll(Trl::Has(key) ? Trl::Get(key) : "Ver. " + version, "\r\n", "\n");
  std::string shown;
  for (std::string_view line : engine::Split(std::string_view(source), '\n')) {
    if (!TakeMark(line)) continue;
    // The break goes in front of a line, so dropped lines leave no gap. Empty lines at the very
    // beginning vanish too, as `shown` is still empty after them.
    if (!shown.empty()) shown += '\n';
    shown += line;
  }
  Write(versionInfo, std::move(shown));
}

void MainMenu::OnFrame() {
  if (shownLanguage != Trl::GetLanguage()) {
    ShowVersion();
    ShowVersionInfo();
    // An offer that is already seen must be written again in the new language.
    if (updateOffer && updateOffer->IsActive()) OfferUpdate();
    if (IsMainScreenShown()) {  // its buttons write their texts when they appear
      ShowMainScreen(false);
      ShowMainScreen(true);
    }
  }
  if (checkUpdateAvailableInfo && GameConfig::IsCurrentConfigDownloadConnectionSucceeded()) OfferUpdate();
  // The states differ here, so the opposite of the last one is the present one.
  if (CloudSave_UserSession::IsLoggedIn() != lastCloudLogged) ShowCloudState(!lastCloudLogged);
  // Both windows wait for the main screen and hide it. When the language offer opens, the consent
  // window therefore has to wait until the main screen is back.
  if (IsMainScreenShown() && GameConfig::HaveNewLanguageInfo()) OfferNewLanguage();
  if (IsMainScreenShown() && AdsManager::IsWaitingForAdsConsentEdit()) ShowAdsConsentWindow();
}

void MainMenu::OfferUpdate() {
  // Cleared before the early returns, or OnFrame would ask again each frame when there is nothing
  // to offer.
  checkUpdateAvailableInfo = false;
  const std::string newer = GameConfig::GetNewerApplicationVersionAvailable();
  if (newer.empty()) return;
  std::string link;
  if (Platform::amazon) {
    link = GameConfig::GetConfigValue("UpdatesLink_AmazonAppstore");
  } else if (Platform::google) {
    link = GameConfig::GetConfigValue("UpdatesLink_Google");
  }
  // On other platforms, or without a configured link, the button stays hidden, as it would lead
  // nowhere.
  if (link.empty()) return;
  updateOffer->SetActive(true);
  Write(updateAvailableInfo, Trl::GetFormat("tAppUpdateAvailableInfo", newer));
  updateOffer->Send("SetUrl", link);
}

void MainMenu::ShowCloudState(bool isLoggedIn) {
  lastCloudLogged = isLoggedIn;
  Show(cloudLoggedOn, isLoggedIn);
  Show(cloudLoggedOff, !isLoggedIn);
}

void MainMenu::OfferNewLanguage() {
  Write(newLanguageChangeText, GameConfig::GetNewLanguageInfoMessage());
  ShowMainScreen(false);
  Show(newLanguageChangeScreen, true);
}

void MainMenu::OnApplyNewLanguageChange() {
  if (GameConfig::instance) GameConfig::instance->OnApplyNewLanguageChange();
}

// Hiding the main screen also keeps OnFrame from opening the window again while it is open.
void MainMenu::ShowAdsConsentWindow() {
  ShowMainScreen(false);
  AdsManager::InitAdsConsentWindow({this, &MainMenu::OnCloseAdsConsentWindow});
}

void MainMenu::OnCloseAdsConsentWindow() {
  ShowMainScreen(true);
}

void MainMenu::ShowMainScreen(bool show) {
  Show(mainScreen, show);
}

void MainMenu::SaveSettings() {
  MUI_data::Save();
}

void MainMenu::UpdateCreditsText() {
  if (!creditsText) return;
  std::string credits = Trl::Get("tCredits");
  if (Trl::Has("tCredits2")) credits += "\n\n\n" + Trl::Get("tCredits2");
  Write(creditsText, std::move(credits));
}

// --- Ways out of the menu.

void MainMenu::OnStartGame() {
  if (loading) return;
  if (CloudSave_Controller::IsLoggingIn()) return Dialogue::Refuse("tCloudStillLoggingIn");
  // Set after the refusal above, so the player can try again once the login is over.
  loading = true;
  // A time below 1 counts as a new game: it goes to the intro, or first to the choice of steering
  // on a mobile device that still wants it.
  if (Player::GetTime() >= 1) {
    MUI_click_LoadScene_Fade::LoadScane(Player::IsDockedToBase() ? SceneName::base : SceneName::mission, 1, false);
  } else if (Platform::mobile && WindowChooseSteering::IsWanted()) {
    engine::Scenes::Load(SceneName::chooseSteering);
  } else {
    MUI_click_LoadScene_Fade::LoadScane(SceneName::intro, 0.3f, false);
  }
}

void MainMenu::OnExit() {
  if (loading) return;
  loading = true;
  Run(Exit());
}

Routine MainMenu::Exit() {
  // The settings must be saved before SaveWrapper::Save, which flushes them.
  MUI_data::Save();
  Fade::Out(1);
  SaveWrapper::Save();  // flushes the settings, too
  co_await Seconds(0.99);
  DevLog::Log("MainMenu: Exit");
  engine::App::Quit();
}

void MainMenu::OnCloud() {
  if (Platform::testVersionWithoutSaves || loading) return;
  if (CloudSave_Controller::IsLoggingIn()) return Dialogue::Refuse("tCloudStillLoggingIn");
  if (!CloudSave_Config::HasServer()) return Dialogue::Show("tCloudNoServer");
  loading = true;
  Run(OpenCloud());
}

Routine MainMenu::OpenCloud() {
  Fade::Out(0.35f);
  co_await Seconds(0.3);
  engine::Scenes::Load(CloudSave_Config::cloudSaveSceneName);
}

// --- The question box.

bool MainMenu::ShowMessageBox(const std::string& msg, bool yesno, Answer callback) {
  if (!instance) return false;
  Show(instance->messageBoxWindow, true);
  Show(instance->messageBoxButtonYes, yesno);
  Show(instance->messageBoxButtonNo, yesno);
  Show(instance->messageBoxButtonClose, !yesno);
  if (instance->messageBoxText) Write(instance->messageBoxText, msg);
  instance->messageBoxCallback = std::move(callback);
  return true;
}

void MainMenu::AnswerMessageBox(bool yes) {
  // Hidden before the callback runs: hiding it afterwards would close the next question.
  Show(messageBoxWindow, false);
  const Answer answer = messageBoxCallback;  // it may ask the next question
  answer(yes);
}

// --- Deleting all saves.

void MainMenu::OnDeleteSave() {
  WarnBeforeDeleting(1);
}

void MainMenu::WarnBeforeDeleting(int step) {
  ShowMainScreen(false);
  deleteSaveStep = step;
  const char* const first =
      GameOwner::IsAtDevice() ? "tDeleteAllNationsSaveWarningInfo1" : "tDeleteAllNationsSaveWarningInfoHere";
  ShowMessageBox(Trl::Get(step == 1 ? first : "tDeleteAllNationsSaveWarningInfo2"), true,
                 {this, &MainMenu::OnDeleteSaveAnswer});
}

// Yes to the first warning keeps the main screen hidden and goes on to the second. After all other
// answers the step returns to 0 and the main screen comes back.
void MainMenu::OnDeleteSaveAnswer(bool yes) {
  if (yes && deleteSaveStep == 1) {
    Run(WarnAgain());
    return;
  }
  if (yes && deleteSaveStep == 2) Player::DeleteAllSaves(true);
  deleteSaveStep = 0;
  ShowMainScreen(true);
}

// The box is gone for a second between the warnings, so one hasty double press cannot answer both.
Routine MainMenu::WarnAgain() {
  ShowMainScreen(false);
  Show(messageBoxWindow, false);
  co_await Seconds(1);
  WarnBeforeDeleting(2);
}

}  // namespace game
