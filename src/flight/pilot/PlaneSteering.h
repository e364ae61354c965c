// Turns what the player does into the input record of the ship that is flown: the stick from pad, mouse, finger or
// tilt, and the requests of the buttons. It works in the late step, so all of it acts in the next frame. It also keeps
// the ship above the ground and in the arena, and leads from its loss to the end of the game.
//
// PlaneSteering.cpp steers; PlaneSteeringDisplay.cpp keeps the display, the cursor and the pause up to date.
#pragma once

#include "flight/pilot/ShipSteeringInterface.h"

namespace game {

class Cannon;
class PlaneBody;
class ShipInputInterface;

class PlaneSteering : public engine::Behaviour {
  BEHAVIOUR(PlaneSteering, Behaviour)

 public:
  enum class eUI { mobile, PC };
  static constexpr float maxDist = 3500;  // the arena's radius
  static constexpr float maxDistSqr = maxDist * maxDist;

  static engine::Vec2 GetJoystick() { return instance ? instance->joystick : engine::Vec2(0); }
  static void CallibrateAccelerometer();  // as the phone is held now, it steers straight ahead
  bool IsInputFromController() const { return inputFromController; }
  bool CanShowControlsHelpers() const;
  static bool AreInGameButtonsCollidersEnabled() { return instance && instance->inGameButtonsCollidersEnabled; }

  // In back-cannon mode the stick aims the rear guns, and the ship flies level.
  static bool IsInBackCannonsMode() { return instance && instance->backCannonsMode; }
  static engine::Vec2 GetBackCannonJoystick() { return instance ? instance->backCannonJoystick : engine::Vec2(0); }
  static bool IsCannonControlledByPlayer(const Cannon* c);
  static bool IsAICannonControlledByPlayer(const Cannon* c);  // a rear turret that the player has taken over
  void SetBackCannonsMode(bool b);
  void SwitchBackCannons() { SetBackCannonsMode(!backCannonsMode); }
  void BackCannonsOff();

  bool HaveGunsInCurrMode() const;
  void ShootPlasma();
  void LaunchRocket();
  void ShootGun();
  void ShootIon();
  static void ShootPlasmaNow();
  void AutoDock();

  static eUI GetExpectedUIMode();
  eUI GetUIMode() const { return uiMode; }
  void SetUIMode(eUI mode, bool init);
  void AfterControlsSetupClosed();
  void UpdateInterfaceByMode();
  void UpdateUI(const PlaneBody* ship, bool onPlaneChange);
  static void ShowLostShip();  // empty gauges
  static void UpdateUIStatic(const PlaneBody* ship, bool onPlaneChange);
  void UpdateAmmoTexts();
  static void UpdateAmmoTextsStatic();
  void RefreshTextTransparency();
  void UnPause() { RefreshTextTransparency(); }

  void UpdateLockedMouse();
  void UpdateCursorVisible();
  static void ReleaseCursor();  // when the flight ends
  void OnTestModePause();
  void OnSteamOverlayActivated(bool pause);

  void OnCreate() override;
  void OnStart() override;
  void OnLateFrame() override;
  void OnFocus(bool gained) override;
  void OnBackground(bool into) override;
  void OnDestroy() override;

  engine::Ref<ShipSteeringInterface> ssi;
  engine::Ref<engine::SceneObject> ingameUI, uiMobile, uiPC;
  // Shown in the place of `ingameUI`. When they close they must show it again, and end the pause.
  engine::Ref<engine::SceneObject> menu, map, shipList, controlsHelp;
  engine::Ref<engine::SceneObject> pausedMessage;  // the same, when the pad was lost
  engine::Ref<engine::SceneObject> testModePauseButton;
  bool haveBackCannons = false;  // false: no sight in back-cannon mode
  bool inGameButtonsCollidersEnabled = false;

  static inline engine::Ref<PlaneSteering> instance;
  static inline bool steeringEnabled = false;  // the stick counts
  static inline float accZero = -0.7f;
  static inline bool changedAccZero = false;

 private:
  engine::Routine BeginFlight();
  void AnnounceFlyInput() const;
  engine::Routine CheckDeadPlane();

  bool IsDisplayShown() const;
  bool OpenScreens();                      // true: one has paused the flight
  bool Open(engine::SceneObject* screen);  // false: there is none
  void WatchPad();
  void HandleRequests(PlaneBody* ship);
  PlaneBody* ShipThatCanFire() const;
  void RequestFire(PlaneBody& ship, bool ShipInputInterface::*request) const;
  void UpdateCounters(const PlaneBody& ship);
  void WatchPause(PlaneBody* ship);
  void WatchPresence() const;
  void Steer(PlaneBody& ship);
  void SteerForReader(PlaneBody& ship);
  engine::Vec2 ReadStick();
  engine::Vec2 ReadTilt();
  void CheckGround(const PlaneBody& ship);
  void CheckBack(const PlaneBody& ship);

  eUI uiMode = eUI::mobile;
  bool backCannonsMode = false;
  engine::Vec2 joystick{0}, backCannonJoystick{0};
  engine::Vec3 inputAcceleration{0};  // the tilt, smoothed
  bool inputFromController = false;
  bool lastJoystickConnected = false;
  bool isPadLost = false;                                 // and not back; it is told once the flight goes on
  int updateRocketAmmoCount = 0, updateGunAmmoCount = 0;  // late steps in which the counters are still refreshed
  bool cursorVisible = true;
  float lastTimeScale = 1;
  bool isOverlayOpen = false;
};

}  // namespace game
