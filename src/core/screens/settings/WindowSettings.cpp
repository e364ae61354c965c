/*
 * Carries out what the settings rows cannot do by themselves. OnCreate decides whether the mission
 * code may be seen, OnStart sets up the testers' rows, and OnEnable brings languages, steering and
 * the calibrate button up to date each time the window appears. Presses change a setting
 * elsewhere, in MUI_data, Radio or TestingHelper, and the language and steering rows are then
 * redrawn from that stored state. Windows opened from here hide this one and bring it back through
 * a callback. The conditions at the end answer rows that are shown or hidden by name.
 */
#include "core/screens/settings/WindowSettings.h"

#include "core/flow/PauseManager.h"
#include "core/screens/settings/LanguageFlag.h"
#include "core/services/GameConfig.h"
#include "core/services/InARow.h"
#include "core/services/MUI_data.h"
#include "core/services/OpenUrl.h"
#include "core/services/Platform.h"
#include "core/services/Trl.h"
#include "core/testers/TestingHelper.h"
#include "device/Tilt.h"
#include "flight/pad/ControllerInput.h"
#include "flight/pilot/PlaneSteering.h"
#include "graphics/Renderer.h"
#include "graphics/Text3D.h"
#include "input/Pads.h"
#include "logic/runtime/LogicManager.h"
#include "mission/dialogue/Dialogue.h"
#include "mission/dialogue/Question.h"
#include "mission/sound/Radio.h"
#include "net/DataPrivacy.h"
#include "online/adverts/AdsManager.h"
#include "scene/Time.h"
#include "scenery/behaviours/ShowWhenScriptCondition.h"
#include "state/player/Player.h"
#include "ui/common/Show.h"
#include "ui/controls/CloudSave_Checkbox.h"
#include "ui/scrolling/MUI_ClippedScroll.h"
#include "ui/services/Theme.h"

namespace game {

// Rows find their conditions by these texts, so a name changed here must be changed where the rows
// are built, too.
BEHAVIOUR_TABLE(WindowSettings) {
  table.Operation<&WindowSettings::Condition_CanShowControllerSetupButton>("Condition_CanShowControllerSetupButton");
  table.Operation<&WindowSettings::Condition_CanShowControllerSetupButtonWithVibration>(
      "Condition_CanShowControllerSetupButtonWithVibration");
  table.Operation<&WindowSettings::Condition_CanShowControllerSetupButtonWithoutVibration>(
      "Condition_CanShowControllerSetupButtonWithoutVibration");
  table.Operation<&WindowSettings::Condition_CanNotShowControllerSetupButton>(
      "Condition_CanNotShowControllerSetupButton");
  table.Operation<&WindowSettings::Condition_CanShowControlsHelpersCheckbox>(
      "Condition_CanShowControlsHelpersCheckbox");
  table.Operation<&WindowSettings::Condition_CanShowVibrationCheckbox>("Condition_CanShowVibrationCheckbox");
  table.Operation<&WindowSettings::Condition_CanNotShowVibrationCheckbox>("Condition_CanNotShowVibrationCheckbox");
  table.Operation<&WindowSettings::Condition_IsMissionScene>("Condition_IsMissionScene");
  table.Operation<&WindowSettings::Condition_IsNotMissionScene>("Condition_IsNotMissionScene");
  table.Operation<&WindowSettings::Condition_IsBaseScene>("Condition_IsBaseScene");
  table.Operation<&WindowSettings::Condition_IsNotBaseScene>("Condition_IsNotBaseScene");
  table.Operation<&WindowSettings::Condition_IsBaseOrMissionScene>("Condition_IsBaseOrMissionScene");
  table.Operation<&WindowSettings::Condition_IsNotBaseOrMissionScene>("Condition_IsNotBaseOrMissionScene");
  table.Operation<&WindowSettings::Condition_IsMainMenuScene>("Condition_IsMainMenuScene");
  table.Operation<&WindowSettings::Condition_IsNotMainMenuScene>("Condition_IsNotMainMenuScene");
}

namespace {

// A PlaneSteering instance is taken as the sign of a flight. With neither a flight nor the base,
// the conditions below count the scene as the main menu.
bool IsInFlight() {
  return bool(PlaneSteering::instance);
}
bool IsInGame() {
  return IsInFlight() || Player::IsInBase();
}

// Without a renderer or a flag for the code, the picture that is already there stays.
void ShowFlag(const Ref<SceneObject>& object, const std::string& code) {
  Renderer* const renderer = object ? object->Get<Renderer>() : nullptr;
  if (!renderer) return;
  if (const MaterialPtr flag = FindLanguageFlag(code)) renderer->SetMaterial(flag);
}

void Check(const Ref<CloudSave_Checkbox>& box, bool on) {
  if (box) box->SetChecked(on);
}

}  // namespace

void WindowSettings::OnCreate() {
  constexpr int kLastTestVersion = 999999;  // below 1.0
  const bool isTestVersion = GameConfig::GetVersionNumber(GameConfig::GetApplicationVersion()) <= kLastTestVersion;
  showMissionCode = (isTestVersion && GameConfig::GetConfigValueAsBool("ShowMissionTestCode")) ||
                    TestingHelper::IsTesterAccountLoggedIn();
}

void WindowSettings::OnStart() {
  ShowMissionCode();
  for (const Ref<SceneObject>& object : testButtons)
    if (object) object->SetActive(TestingHelper::IsTesterAccountLoggedIn());
  for (const Ref<SceneObject>& object : editorOnlyObjects)
    if (object) object->SetActive(Platform::editor);
  // The boxes start from the flags that TestingHelper holds now; without it they stay as they were
  // built.
  if (const Ref<TestingHelper> testing = TestingHelper::instance) {
    Check(testCheckboxImmortal, testing->immortal);
    Check(testCheckboxSuperStrong, testing->superStrong);
    Check(testCheckboxFPS, testing->showFPS);
    Check(testCheckboxDisableColorSetup, testing->dontUseColorSetup);
  }
  FillLanguageLines();
  // Comes last, when rows have been switched on or off and the texts are written, so that the list
  // is measured with its final contents.
  if (auto* const scroll = Object().GetBelow<MUI_ClippedScroll>()) scroll->AutoAdjustToContents(true);
}

void WindowSettings::OnEnable() {
  // The window may have been left while the button still said that it was done.
  ShowCalibrated(false);
  FillLanguageLines();
  ShowSteering();
  if (missionTestCode) Write(missionTestCode, "AN: " + LogicManager::GetActiveNodes());
}

// --- Languages.

void WindowSettings::FillLanguageLines() {
  // Fills both language rows, and is called again after each change of voice. A code that the
  // configuration does not list leaves the line empty. In a flight or in the base the text is
  // faded to a fixed alpha of 0.5, not to half of the present one, so repeated calls do not fade
  // it further.
  const std::string code = Trl::GetCurrentLanguageCode();
  if (currentLanguageText) {
    std::string line;
    for (const LocalizationInfo& language : GameConfig::GetLocalizationsInfo(false)) {
      if (language.languageCode != code) continue;
      line = InARow(Trl::Get("tTextLanguage"), language.name);
      break;
    }
    Write(currentLanguageText, std::move(line));
    // It can only be changed in the main menu.
    if (IsInGame()) currentLanguageText->SetColor(currentLanguageText->GetColor().WithAlpha(0.5f));
  }
  ShowFlag(currentLanguageFlag, code);
  // The name of the radio folder serves three times: it selects the voices, completes the text key
  // and finds the flag.
  const std::string voice = Radio::GetRadioDir();
  if (currentVoiceOversText)
    Write(currentVoiceOversText, InARow(Trl::Get("tVoiceLangiage"), Trl::Get("tVoiceLanguage_" + voice)));
  ShowFlag(currentVoiceOversFlag, voice);
}

void WindowSettings::OnClickSwitchVoiceOvers() {
  Radio::NextRadioDir();
  FillLanguageLines();
}

// --- Steering. Two boxes show one setting, and always disagree.

void WindowSettings::OnClickVirtualJoystick() {
  if (virtualJoystickCheckbox) SetVirtualJoystick(virtualJoystickCheckbox->isChecked());
}

void WindowSettings::OnClickAccelerometer() {
  // The tilt box means the opposite of the stored setting, hence the negation.
  if (accelerometerCheckbox) SetVirtualJoystick(!accelerometerCheckbox->isChecked());
}

// Without a tilt sensor the joystick is stored whatever was asked for, so the player cannot be
// left without steering. ShowSteering then sets both boxes from the stored value, which also puts
// back a box whose press had no effect.
void WindowSettings::SetVirtualJoystick(bool on) {
  MUI_data::Set(int(eCheck::useVirtualJoystick), on || !engine::Tilt::IsThere());
  ShowSteering();
}

void WindowSettings::ShowSteering() const {
  Check(virtualJoystickCheckbox, MUI_data::SteersByStick());
  Check(accelerometerCheckbox, !MUI_data::SteersByStick());
}

void WindowSettings::CallibrateAccelerometer() {
  PlaneSteering::CallibrateAccelerometer();
  // The confirmation runs only while the window is active; the calibration itself has been done by
  // then.
  if (IsActive()) Run(ConfirmCalibration());
}

Routine WindowSettings::ConfirmCalibration() {
  ShowCalibrated(true);
  // Unscaled, so the words change back even when the game's time stands still behind the settings.
  co_await engine::UnscaledSeconds(1.5);
  ShowCalibrated(false);
}

void WindowSettings::ShowCalibrated(bool isDone) {
  if (!calibrateText) return;
  calibrateText->SetColor(isDone ? Theme::Get().colours.success : Theme::Get().colours.text);
  Write(calibrateText, Trl::Get(isDone ? "tUI_Done" : "tUI_Calibrate"));
}

// On Nintendo Switch a help page takes the window's place. Elsewhere the window hides only if the
// controls setup did open; otherwise the settings stay on the screen. In a flight the game's own
// display is hidden as well, until OnControlsSetupClosed brings it back.
void WindowSettings::OnShowControlsSetup() {
  if (Platform::nintendoSwitch) {
    if (!nintendoSwitchHelp) return;
    Object().SetActive(false);
    nintendoSwitchHelp->SetActive(true);
  } else if (ControllerInput::OpenControlsSetup({this, &WindowSettings::OnControlsSetupClosed})) {
    Object().SetActive(false);
    if (!PlaneSteering::instance) return;
    PauseManager::SetTimeScale(0);  // the flight waits on, as it did behind the settings
    Show(PlaneSteering::instance->ingameUI, false);
  }
}

// Undoes OnShowControlsSetup. The flight is told last, when its display and this window are back.
// Outside a flight just the window returns.
void WindowSettings::OnControlsSetupClosed() {
  if (PlaneSteering::instance) Show(PlaneSteering::instance->ingameUI, true);
  Object().SetActive(true);
  if (PlaneSteering::instance) PlaneSteering::instance->AfterControlsSetupClosed();
}

// --- Privacy.

void WindowSettings::OnShowAdsConsentEdit() {
  Object().SetActive(false);
  // The window is already hidden, so this callback is what brings it back.
  AdsManager::EditAdsConsentWindow({this, [this] { Object().SetActive(true); }});
}

void WindowSettings::OnManageDataPrivacy() {
  // The answer arrives in one of two callbacks: with an address, which is opened, or with a
  // reason, which is only logged.
  engine::DataPrivacy::FetchPage({this, &WindowSettings::OnDataPrivacyUrlReceived},
                                 {this, &WindowSettings::OnDataPrivacyFailure});
}

void WindowSettings::OnDataPrivacyUrlReceived(const std::string& url) {
  engine::Log::Info("Data privacy: " + url);
  OpenUrl::Open(url);
}

void WindowSettings::OnDataPrivacyFailure(const std::string& reason) {
  engine::Log::Warning("Data privacy: " + reason);
}

// Takes a text key, not finished words.
void WindowSettings::ShowOptionUnavailableInfo(std::string msg) {
  Dialogue::Show(Trl::Get(msg));
}

// --- For testers.

// Four quick taps bring the code out.
void WindowSettings::OnClickMissionCode() {
  constexpr double kQuick = 0.4;
  const double now = engine::Time::Unscaled();
  // The first tap counts as 0, so the fourth reaches 3: taps at 10.0, 10.3, 10.6 and 10.9 seconds
  // give 0, 1, 2 and 3. A gap of 0.4 seconds or more starts again at 0. Unscaled time keeps this
  // working while the game is paused.
  clickCodeCnt = now - prevClickCodeTime < kQuick ? clickCodeCnt + 1 : 0;
  prevClickCodeTime = now;
  if (clickCodeCnt < 3) return;
  showMissionCode = true;
  ShowMissionCode();
}

void WindowSettings::ShowMissionCode() {
  if (missionTestCode) missionTestCode->Object().SetActive(showMissionCode);
}

void WindowSettings::OnSwitchTestImmortal(bool) {
  // As in the three methods below, the state is read from the box and the argument is ignored.
  // Without a TestingHelper nothing happens.
  if (TestingHelper::instance) TestingHelper::instance->immortal = testCheckboxImmortal->isChecked();
}
void WindowSettings::OnSwitchTestSuperStrong(bool) {
  if (TestingHelper::instance) TestingHelper::instance->superStrong = testCheckboxSuperStrong->isChecked();
}
void WindowSettings::OnSwitchTestFPS(bool) {
  if (TestingHelper::instance) TestingHelper::instance->showFPS = testCheckboxFPS->isChecked();
}
void WindowSettings::OnSwitchTestColorSetup(bool) {
  if (TestingHelper::instance) TestingHelper::instance->dontUseColorSetup = testCheckboxDisableColorSetup->isChecked();
}

void WindowSettings::OnClickTestKillAllEnemies() {
  if (TestingHelper::instance) TestingHelper::instance->KillEnemies();
}
void WindowSettings::OnClickTestReloadAll() {
  if (TestingHelper::instance) TestingHelper::instance->ReloadAll();
}

Routine WindowSettings::OnClickTestResetAll() {
  const bool isSure = co_await Question(
      "Are you sure? It will reset all your saves locally and on the Cloud (if you are logged in). It includes social "
      "campaigns created by you!",
      Question::destructive);
  // TestingHelper is looked up after the answer, since it may have changed while the question was
  // open.
  if (isSure && TestingHelper::instance) TestingHelper::instance->TestResetAll();
}

// --- Answers.

void WindowSettings::Condition_CanShowControllerSetupButton(Result& result) {
  // On mobile devices a joystick or a keyboard has to be attached; on other platforms, and in the
  // editor, the answer is yes at once.
  result.ret =
      !Platform::mobile || Platform::editor || ControllerInput::HaveAttachedJoystick() || engine::Pads::HasKeyboard();
}
void WindowSettings::Condition_CanShowControllerSetupButtonWithVibration(Result& result) {
  // The shared answer is written into the result first and then narrowed, so this call must
  // precede the next line.
  Condition_CanShowControllerSetupButton(result);
  result.ret = result.ret && ControllerInput::HaveAttachedJoystickSupportingVibration();
}
void WindowSettings::Condition_CanShowControllerSetupButtonWithoutVibration(Result& result) {
  Condition_CanShowControllerSetupButton(result);
  result.ret = result.ret && !ControllerInput::HaveAttachedJoystickSupportingVibration();
}
void WindowSettings::Condition_CanNotShowControllerSetupButton(Result& result) {
  Condition_CanShowControllerSetupButton(result);
  result.ret = !result.ret;
}
void WindowSettings::Condition_CanShowControlsHelpersCheckbox(Result& result) {
  // Exactly the answer for the setup button, so Condition_CanNotShowControllerSetupButton can
  // serve as the opposite of this one, too.
  Condition_CanShowControllerSetupButton(result);
}
void WindowSettings::Condition_CanShowVibrationCheckbox(Result& result) {
  // Asks about the attached joystick alone, so the answer can be no on a computer where the setup
  // button is shown.
  result.ret = ControllerInput::HaveAttachedJoystickSupportingVibration();
}
void WindowSettings::Condition_CanNotShowVibrationCheckbox(Result& result) {
  result.ret = !ControllerInput::HaveAttachedJoystickSupportingVibration();
}
void WindowSettings::Condition_IsMissionScene(Result& result) {
  result.ret = IsInFlight();
}
void WindowSettings::Condition_IsNotMissionScene(Result& result) {
  result.ret = !IsInFlight();
}
void WindowSettings::Condition_IsBaseScene(Result& result) {
  result.ret = Player::IsInBase();
}
void WindowSettings::Condition_IsNotBaseScene(Result& result) {
  result.ret = !Player::IsInBase();
}
void WindowSettings::Condition_IsBaseOrMissionScene(Result& result) {
  result.ret = IsInGame();
}
void WindowSettings::Condition_IsNotBaseOrMissionScene(Result& result) {
  result.ret = !IsInGame();
}
void WindowSettings::Condition_IsMainMenuScene(Result& result) {
  // The main menu is whatever is neither flight nor base, so this equals
  // Condition_IsNotBaseOrMissionScene.
  result.ret = !IsInGame();
}
void WindowSettings::Condition_IsNotMainMenuScene(Result& result) {
  result.ret = IsInGame();
}

}  // namespace game
