// The settings window. Most of its rows are plain switches and sliders that work by themselves; this is the rest: the
// languages, the way of steering, what depends on attached devices, and what testers may do. Each scene has a copy with
// the rows that it needs, so every reference may be missing.
#pragma once

#include "ui/common/Common.h"

namespace game {

class CloudSave_Checkbox;
struct ShowWhenScriptConditionResult;

class WindowSettings : public Behaviour {
  BEHAVIOUR(WindowSettings, Behaviour)

 public:
  void OnClickSwitchVoiceOvers();
  void OnClickVirtualJoystick();
  void OnClickAccelerometer();
  void CallibrateAccelerometer();
  void OnShowControlsSetup();
  void OnShowAdsConsentEdit();
  void OnManageDataPrivacy();
  void ShowOptionUnavailableInfo(std::string msg);
  void OnClickMissionCode();

  void OnSwitchTestImmortal(bool on);
  void OnSwitchTestSuperStrong(bool on);
  void OnSwitchTestFPS(bool on);
  void OnSwitchTestColorSetup(bool on);
  void OnClickTestKillAllEnemies();
  void OnClickTestReloadAll();
  Routine OnClickTestResetAll();

  // Answers for rows that are not always there.
  using Result = ShowWhenScriptConditionResult;
  void Condition_CanShowControllerSetupButton(Result& result);
  void Condition_CanShowControllerSetupButtonWithVibration(Result& result);
  void Condition_CanShowControllerSetupButtonWithoutVibration(Result& result);
  void Condition_CanNotShowControllerSetupButton(Result& result);
  void Condition_CanShowControlsHelpersCheckbox(Result& result);
  void Condition_CanShowVibrationCheckbox(Result& result);
  void Condition_CanNotShowVibrationCheckbox(Result& result);
  void Condition_IsMissionScene(Result& result);
  void Condition_IsNotMissionScene(Result& result);
  void Condition_IsBaseScene(Result& result);
  void Condition_IsNotBaseScene(Result& result);
  void Condition_IsBaseOrMissionScene(Result& result);
  void Condition_IsNotBaseOrMissionScene(Result& result);
  void Condition_IsMainMenuScene(Result& result);
  void Condition_IsNotMainMenuScene(Result& result);

  void OnCreate() override;
  void OnEnable() override;
  void OnStart() override;

  Ref<Text3D> missionTestCode;
  std::vector<Ref<SceneObject>> testButtons, editorOnlyObjects;
  Ref<CloudSave_Checkbox> testCheckboxImmortal, testCheckboxSuperStrong, testCheckboxFPS, testCheckboxDisableColorSetup;
  Ref<CloudSave_Checkbox> virtualJoystickCheckbox, accelerometerCheckbox;
  Ref<Text3D> currentLanguageText, currentVoiceOversText;
  Ref<SceneObject> currentLanguageFlag, currentVoiceOversFlag;
  Ref<SceneObject> nintendoSwitchHelp;

  Ref<Text3D> calibrateText;  // says for a moment that it is done

 private:
  Routine ConfirmCalibration();
  void ShowCalibrated(bool isDone);
  void OnDataPrivacyUrlReceived(const std::string& url);
  void OnDataPrivacyFailure(const std::string& reason);
  void FillLanguageLines();
  void ShowMissionCode();
  void SetVirtualJoystick(bool on);
  void ShowSteering() const;
  void OnControlsSetupClosed();

  bool showMissionCode = false;
  double prevClickCodeTime = 0;
  int clickCodeCnt = 0;
};

}  // namespace game
