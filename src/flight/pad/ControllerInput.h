// The one gate to pads, keyboard and mouse: the game asks it for actions, never for buttons. It also decides whether
// screens present themselves for the pad or for fingers: whichever was used last. Only a pad's press that somebody asks
// for counts as its use.
//
// It makes itself when it is first asked, lives across scenes, and answers nothing in its first two frames.
#pragma once

#include <optional>

#include "base/Callback.h"
#include "flight/pad/ControlLabel.h"
#include "flight/pad/eAction.h"
#include "scene/Behaviour.h"

namespace game {

class RemapScreen;

class ControllerInput : public engine::Behaviour {
  BEHAVIOUR(ControllerInput, Behaviour)

 public:
  using eAction = game::eAction;

  static const std::vector<engine::Name>& ACTION_BUTTONS();  // the engine's name of each action
  static const std::vector<eAction> helpActions;  // as the controls help lists them; a fly axis once for each side

  static void ForceCreate();
  static bool IsCreated();  // and it answers
  static void SetEnabled(bool enabled);

  static bool HaveAttachedJoystick();  // the keyboard is one from its first key on
  static bool HaveAttachedMouse();
  static bool HaveAttachedKeyboard();
  static bool HaveAttachedMouseWithMappedFlySteering();
  static bool HaveAttachedJoystickWithMappedFlySteering();
  static bool HaveAttachedJoystickSupportingVibration();  // the first real one does
  static bool HaveUIInputFromJoystick();                  // a pad was used after the last touch
  static bool WasPadLost();        // the one in use was pulled out in this frame, whatever others there are
  static bool AreSignsOfUse();     // the player holds a pad, or a mouse with keys beside it
  static void PadIsMouse();        // the press that is being fed to the mouse is the pad's doing, and no touch
  static bool IsPadTheKeyboard();  // or there is no pad: labels name keys

  // With the check, nothing is pressed while the player binds buttons anew.
  static bool GetActionHold(eAction action, bool checkOpenRemapScreen);
  static bool GetActionDown(eAction action, bool checkOpenRemapScreen);

  // Flight.
  static engine::Vec2 GetFlyVector();  // -1..1, without a dead zone
  static void OnStartMissionWithJoystickFlyInput() { UseMouse(false); }
  static void OnStartMissionWithVJFlyInput() { UseMouse(false); }
  static void OnStartMissionWithAccelerometerFlyInput() { UseMouse(false); }
  static void OnStartMissionWithMouseFlyInput() { UseMouse(true); }
  static bool GetAccelerate() { return GetActionHold(eAction::Accelerate, true); }
  static bool GetAim() { return GetActionHold(eAction::Aim, true); }
  static bool GetShootPlasma() { return GetActionHold(eAction::ShootPlasma, true); }
  static bool GetShootGun() { return GetActionHold(eAction::ShootGun, true); }
  static bool GetShootIon() { return GetActionHold(eAction::ShootIon, true); }
  static bool GetShootGunOrIon() { return GetActionHold(eAction::ShootGunOrIon, true); }
  static bool GetLaunchRocket() { return GetActionDown(eAction::LaunchRocket, true); }
  static bool GetSwitchBackCannons() { return GetActionDown(eAction::SwitchBackCannons, true); }
  static bool GetAutoDock() { return GetActionDown(eAction::AutoDock, true); }
  static bool GetPlanesList() { return GetActionDown(eAction::PlanesList, true); }
  static bool GetNextPlane() { return GetActionDown(eAction::NextPlane, true); }
  static bool GetPause() { return GetActionDown(eAction::Pause, true); }
  static bool GetControlsHelp() { return GetActionDown(eAction::ControlsHelp, true); }
  static bool GetMap() { return GetActionDown(eAction::Map, true); }
  static bool GetPowerSetup() { return GetActionDown(eAction::PowerSetup, true); }
  static bool GetPowerShield() { return GetActionDown(eAction::PowerShield, true); }
  static bool GetPowerWeapons() { return GetActionDown(eAction::PowerWeapons, true); }
  static bool GetPowerEngine() { return GetActionDown(eAction::PowerEngine, true); }
  static bool GetMenu();

  // Screens.
  static engine::Vec2 GetUISelectionVector(bool check);
  static engine::Vec2 GetUIBaseCameraVector();  // of the stick that moves cameras, maps and lists
  static bool GetUIActionDown(eAction action, bool check) { return GetActionDown(action, check); }
  static bool GetUIActionHold(eAction action, bool check) { return GetActionHold(action, check); }
  static bool GetUISelectionUp(bool check) { return GetActionDown(eAction::UI_Selection_Up, check); }
  static bool GetUISelectionDown(bool check) { return GetActionDown(eAction::UI_Selection_Down, check); }
  static bool GetUISelectionLeft(bool check) { return GetActionDown(eAction::UI_Selection_Left, check); }
  static bool GetUISelectionRight(bool check) { return GetActionDown(eAction::UI_Selection_Right, check); }
  static bool GetUISelectionHoldUp(bool check) { return GetActionHold(eAction::UI_Selection_Up, check); }
  static bool GetUISelectionHoldDown(bool check) { return GetActionHold(eAction::UI_Selection_Down, check); }
  static bool GetUISelectionHoldLeft(bool check) { return GetActionHold(eAction::UI_Selection_Left, check); }
  static bool GetUISelectionHoldRight(bool check) { return GetActionHold(eAction::UI_Selection_Right, check); }
  static bool GetUIActionOK(bool check) { return GetActionDown(eAction::UI_Action_OK, check); }
  static bool GetUIActionCancel(bool check) { return GetActionDown(eAction::UI_Action_Cancel, check); }
  static bool GetUIActionContext1() { return GetActionDown(eAction::UI_Action_Context1, true); }
  static bool GetUIActionContext2() { return GetActionDown(eAction::UI_Action_Context2, true); }
  static bool GetUIActionContext3() { return GetActionDown(eAction::UI_Action_Context3, true); }
  static bool GetUIActionContext4() { return GetActionDown(eAction::UI_Action_Context4, true); }
  static bool GetUIActionPrev() { return GetActionDown(eAction::UI_Action_Prev, true); }
  static bool GetUIActionNext() { return GetActionDown(eAction::UI_Action_Next, true); }
  static bool GetUIActionPrevHold() { return GetActionHold(eAction::UI_Action_Prev, true); }
  static bool GetUIActionNextHold() { return GetActionHold(eAction::UI_Action_Next, true); }
  static bool GetUIBaseCameraZoom() { return GetActionHold(eAction::UI_BaseCamera_Zoom, true); }

  static void StartVibration(int motorIndex, float level, float time);
  static void OnPlaneHit() { StartVibration(hitVibrationMotorIndex, hitVibrationLevel, hitVibrationTime); }
  static void OnPlaneShootGun() {
    StartVibration(shootGunVibrationMotorIndex, shootGunVibrationLevel, shootGunVibrationTime);
  }
  static void OnPlaneLaunchRocket() {
    StartVibration(rocketVibrationMotorIndex, rocketVibrationLevel, rocketVibrationTime);
  }

  // What to show for the control of an action; PadSign draws it. dir 1 or -1: the button for that side of an axis.
  static std::optional<ControlLabel> GetActionControlText(eAction action, int dir = 0);
  static ControlLabel LabelOf(const engine::Binding& binding, int dir = 0);
  static int LabelsVersion();  // changes with the pad in use, the bindings and the language
  static bool HasMouseButton(std::string_view name);
  static std::string TranslateControlKeyName(std::string_view keyname);

  // False: there is no screen for it, and nothing happens.
  static bool OpenControlsSetup(const engine::Callback<>& callbackAfterClosed);
  static bool IsRemapScreenOpen();
  static void OnChangedLanguage();

  void OnCreate() override;
  void OnStart() override;
  void OnFrame() override;

 private:
  static constexpr int hitVibrationMotorIndex = 0, shootGunVibrationMotorIndex = 1, rocketVibrationMotorIndex = 1;
  static constexpr float hitVibrationLevel = 0.8f, shootGunVibrationLevel = 0.5f, rocketVibrationLevel = 1;
  static constexpr float hitVibrationTime = 0.2f, shootGunVibrationTime = 0.1f, rocketVibrationTime = 0.2f;

  static bool Answers() { return IsCreated() && instance->isEnabled; }
  static bool TakeButton(eAction action, bool checkOpenRemapScreen, bool (*isPressed)(engine::Name));
  static engine::Vec2 TakeStick(eAction x, eAction y, float leastUse);
  static void UseMouse(bool use);
  engine::Routine StartYielded();
  void WatchPadInUse();
  void UpdateLocalization();
  void onRemapScreenClosed();

  static inline engine::Ref<ControllerInput> instance;

  bool isEnabled = true;
  bool startedDelayed = false;
  engine::Ref<RemapScreen> remapScreen;
  engine::Callback<> callbackAfterClosed;
  bool useMouseInput = false;
  double nextCheckRestoreMouseInput = 0;
  double lastJoyInputTime = 0, lastTouchTime = 0;
  bool wasTouchOfMouse = false;
  int framesAsMouse = 0;  // that are left
  bool uiInputFromJoystick = false;
  bool lastHaveAttachedJoystick = false;
  std::optional<int> padInUse;  // its id
  bool wasPadLost = false;      // in this frame
  int labelsVersion = 0;
};

}  // namespace game
