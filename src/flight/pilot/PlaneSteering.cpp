/*
 * The late frame drives everything here: it passes through dialogue, screens, pad, pause and
 * change of ship, then the button requests, and last the stick, and can end early between these
 * steps. Requests arrive as flags in `ssi` and stay set until they are taken one by one or cleared
 * together. `Steer` takes `joystick` from one source, lets the aim, the ground and the arena's
 * edge correct it in that order, and writes it to the ship's `sii`. Beside this, one routine hands
 * over the stick after the start and another polls for the loss of the ship. `backCannonsMode`
 * runs through all of it, as it changes the stick, the sight and the guns.
 */
#include "flight/pilot/PlaneSteering.h"

#include "combat/hulls/HullManager.h"
#include "combat/targeting/AimComputer.h"
#include "combat/weapons/Weapons.h"
#include "core/flow/PauseManager.h"
#include "core/services/MUI_data.h"
#include "core/services/Platform.h"
#include "core/services/Trl.h"
#include "core/testers/TestingHelper.h"
#include "core/touch/VirtualJoystick.h"
#include "device/Tilt.h"
#include "flight/pad/ControllerInput.h"
#include "flight/pilot/Accelerate.h"
#include "flight/pilot/PlaneCamera.h"
#include "flight/pilot/PlayerSquadron.h"
#include "mission/control/Mission.h"
#include "mission/dialogue/Dialogue.h"
#include "mission/hud/Crosshair.h"
#include "mission/hud/HiddenUIWindow.h"
#include "mission/sound/Radio.h"
#include "scene/Time.h"
#include "scenery/ground/Location.h"
#include "ui/common/MUI_Input.h"
#include "ui/common/Show.h"
#include "ui/game/Message.h"
#include "universe/docking/DockingTrigger.h"

namespace game {

using engine::Seconds;
using engine::Time;

namespace {

constexpr bool kSteersByHand = Platform::haveAccelerometer && !Platform::editor;  // with a finger or by tilting

// Each axis is limited by itself, not the length: (1.5, -0.4) becomes (1, -0.4), and a full
// diagonal stays (1, 1).
Vec2 WithinStick(Vec2 stick) {
  return glm::clamp(stick, -1.0f, 1.0f);
}

}  // namespace

BEHAVIOUR_TABLE(PlaneSteering) {
  table.Operation<&PlaneSteering::SwitchBackCannons>("SwitchBackCannons");
  table.Operation<&PlaneSteering::AutoDock>("AutoDock");
  table.Operation<&PlaneSteering::UnPause>("UnPause");
  table.Operation<&PlaneSteering::OnTestModePause>("OnTestModePause");
  table.Order(-20);  // the camera and the marks of targets follow in the same frame
}

// --- The course of a flight.

void PlaneSteering::OnCreate() {
  Show(uiMobile, true);
  Show(uiPC, true);
  // The mode starts as mobile, so without `true` a phone would count as unchanged and neither
  // group of controls would be set.
  SetUIMode(GetExpectedUIMode(), true);
  instance = this;
  // This is static and outlasts the object. Left over from an earlier flight, it would give the
  // player the stick before `BeginFlight` does.
  steeringEnabled = false;
  Show(testModePauseButton, false);
}

void PlaneSteering::OnStart() {
  // Taken before the first late frame, so that a pad that is already attached does not look like a
  // change to `WatchPad`.
  lastJoystickConnected = ControllerInput::HaveAttachedJoystick();
  inputFromController = ControllerInput::HaveUIInputFromJoystick();
  PauseManager::SetTimeScale(1);
  UpdateInterfaceByMode();
  Run(BeginFlight());
}

// The stick is handed over after waits of 1 and 1.1 seconds; until then `Steer` only levels the
// ship. The watch for its loss starts after the first wait and adds 3.771 seconds of its own, so a
// ship that is not there yet does not end the game.
Routine PlaneSteering::BeginFlight() {
  co_await Seconds(1);
  Run(CheckDeadPlane());
  UpdateLockedMouse();
  AnnounceFlyInput();
  co_await Seconds(1.1);
  steeringEnabled = true;
  UpdateAmmoTexts();
}

void PlaneSteering::AnnounceFlyInput() const {
  if (ControllerInput::HaveUIInputFromJoystick()) return ControllerInput::OnStartMissionWithJoystickFlyInput();
  if (!kSteersByHand) {
    const bool byMouse = !Platform::console && ControllerInput::HaveAttachedMouseWithMappedFlySteering();
    return byMouse ? ControllerInput::OnStartMissionWithMouseFlyInput()
                   : ControllerInput::OnStartMissionWithJoystickFlyInput();
  }
  if (MUI_data::SteersByStick()) return ControllerInput::OnStartMissionWithVJFlyInput();
  ControllerInput::OnStartMissionWithAccelerometerFlyInput();
}

// No ship at all counts as a dead one. After a loss the display stays for one more second, and the
// game is over 1.5 seconds after it has gone.
Routine PlaneSteering::CheckDeadPlane() {
  co_await Seconds(3.771);
  while (true) {
    const PlaneBody* const ship = PlayerSquadron::GetPlaneBody();
    if (!ship || ship->dead) {
      BackCannonsOff();
      co_await Seconds(1);
      Show(ingameUI, false);
      Radio::Stop();
      Mission::PrepareGameOver();
      co_await Seconds(1.5);
      Mission::GameOver();
    }
    co_await Seconds(0.1);
  }
}

// --- A frame. Where it ends early, the requests that it has not reached wait.

void PlaneSteering::OnLateFrame() {
  // Fingers that go apart zoom nothing but the map: elsewhere a thumb that rests on the screen takes back no tap.
  if (Dialogue::IsVisible() || !map || !map->IsActiveInHierarchy()) MUI_Input::blockZoom = 2;
  // This stands before all early returns, since the player can leave during a dialogue or behind a
  // menu too.
  WatchPresence();
  // Whoever goes on from a menu has chosen the moment, and need not be asked again.
  const bool isMissed = isPadLost && ControllerInput::IsPadTheKeyboard() && PauseManager::myTimeScale > 0;
  // A loss has to be carried along, because a dialogue or a hidden display can keep `WatchPad`
  // from being reached for many frames.
  isPadLost = isMissed || ControllerInput::WasPadLost();
  UpdateCursorVisible();
  PlaneBody* const ship = PlayerSquadron::GetPlaneBody();
  const bool isShipLost = Mission::IsShipLost();
  if (isShipLost) ShowLostShip();
  if (Dialogue::IsVisible()) {
    if (ship) SteerForReader(*ship);
    return;
  }
  // `OpenScreens` has effects and so must come last: it may only run while the flight is in front,
  // or one screen would open over another.
  if (!ssi || !(IsDisplayShown() || HiddenUIWindow::IsVisible()) || OpenScreens()) return;
  WatchPad();
  // The flag is taken at once. In a pause the frame ends before `ssi->Clear()`, and a flag still
  // set would switch the pause again in each frame.
  if (std::exchange(ssi->switchPause, false)) {
    PauseManager::SetTimeScale(PauseManager::myTimeScale > 0 ? 0 : 1);
    if (PauseManager::myTimeScale == 0) Message::Show(Trl::Get("tUI_Paused"), 0);  // until the game's time runs again
  }
  // The back cannons go off first, as that works on the ship flown at the moment. The frame then
  // ends because `ship` still points to the former one.
  if (ssi->nextShip && IsDisplayShown() && !isShipLost) {
    ssi->Clear();
    BackCannonsOff();
    PlayerSquadron::SelectNextShip();
    return;
  }
  const bool isSeen = !PlaneCamera::IsWatchingFall();
  if (!isSeen) ssi->KeepOnlyDocking();
  HandleRequests(ship);
  WatchPause(ship);
  // Any scale below 1 ends the frame here, not just a full pause, and leaves `ssi` uncleared.
  if (!ship || Time::Scale() < 1 || ship->dead) return;
  UpdateUI(ship, false);
  isSeen ? Steer(*ship) : SteerForReader(*ship);
  // This comes after the steering because it takes the corrected `joystick` of this frame.
  if (ssi->boost) Accelerate::On(joystick);
  ssi->Clear();
}

// Testers who hide it for a picture fly on.
bool PlaneSteering::IsDisplayShown() const {
  return (TestingHelper::instance && TestingHelper::instance->IsUIHidden()) ||
         (ingameUI && ingameUI->IsActiveInHierarchy());
}

// The menu goes before the map, and the map before the list of ships. If the chosen screen is
// missing, the frame still ends and the requests are gone, but time is not stopped. The controls
// help alone neither stops time here nor ends the frame.
bool PlaneSteering::OpenScreens() {
  const bool isMenuOrMap = ssi->openMenu || ssi->openMap;
  if (!isMenuOrMap && ssi->openControlsHelp) Open(controlsHelp.Get());
  const bool opensList = ssi->openList && !Mission::IsShipLost();  // no other ship can be taken over any more
  if (!isMenuOrMap && !opensList) return false;
  if (Open((ssi->openMenu ? menu : ssi->openMap ? map : shipList).Get())) PauseManager::SetTimeScale(0);
  return true;
}

// The requests are cleared even without a screen, or the same one would come back in each frame.
// The display is hidden only after that check, so that it never gives way to nothing.
bool PlaneSteering::Open(SceneObject* screen) {
  ssi->Clear();
  if (!screen) return false;
  Show(ingameUI, false);
  screen->SetActive(true);
  return true;
}

void PlaneSteering::WatchPad() {
  const bool isConnected = ControllerInput::HaveAttachedJoystick();
  if (isConnected != std::exchange(lastJoystickConnected, isConnected)) SetUIMode(GetExpectedUIMode(), false);
  // The exchange stands first, so the loss is used up even where there is no message to show.
  if (!std::exchange(isPadLost, false) || !pausedMessage) return;
  HiddenUIWindow::Close();  // it would take each touch that is to steer
  PauseManager::SetTimeScale(0);
  Show(ingameUI, false);
  Show(pausedMessage, true);
}

void PlaneSteering::HandleRequests(PlaneBody* ship) {
  if (ssi->aim) AimComputer::Aim(ship, backCannonsMode);
  if (ssi->firePlasma) ShootPlasma();
  if (ssi->fireRocket) LaunchRocket();
  if (ssi->fireGun) ShootGun();
  if (ssi->fireIon) ShootIon();
  if (ship) UpdateCounters(*ship);
  // The switch comes after the shots, so those asked for in the same frame still go by the old
  // mode. It is a toggle and must be taken at once, or it would flip in each frame of a pause.
  if (std::exchange(ssi->switchBackMode, false)) SwitchBackCannons();
  if (ssi->autoDock) AutoDock();
}

void PlaneSteering::WatchPause(PlaneBody* ship) {
  if (std::exchange(lastTimeScale, Time::Scale()) != Time::Scale()) UpdateLockedMouse();
  // This means a pause under a full screen such as the menu. A plain pause keeps the display, and
  // the pad's message and the overlay are left out by name.
  const bool isBehindScreen = Time::Scale() < 0.1f && !IsDisplayShown() && !HiddenUIWindow::IsVisible() &&
                              !(pausedMessage && pausedMessage->IsActiveInHierarchy()) && !isOverlayOpen;
  if (isBehindScreen && ship && ship->pitch > 0) ship->pitch = 0;  // nobody comes back to a dive
}

void PlaneSteering::AutoDock() {
  DockingTrigger::AutoDock();
}

// --- The stick.

void PlaneSteering::Steer(PlaneBody& ship) {
  joystick = steeringEnabled ? ReadStick() : Vec2(0, ship.LevellingStick());
  if (backCannonsMode) {
    Accelerate::Brake();
    // The rear sight trails the stick: at 50 frames a second each frame closes 2 * 0.02 = 4% of
    // the gap. The ship itself turns with half of that smoothed value, so 0.8 gives 0.4.
    backCannonJoystick = glm::mix(backCannonJoystick, joystick, engine::Clamp01(2 * Time::Delta()));
    joystick = {0.5f * backCannonJoystick.x, ship.LevellingStick()};
  } else {
    joystick = AimComputer::ModifyJoystick(joystick);
  }
  // The ground comes before the edge. `CheckBack` only blends y towards 0, so a stick that may not
  // dive after `CheckGround` still does not dive.
  if (Location::HasTerrain()) CheckGround(ship);
  CheckBack(ship);
  ship.sii->joystick = joystick;
}

// While the player reads, the ship circles. Fighters that are still far off are kept in the picture and waited for;
// once they are near, whoever is slow or flies at them is shot.
void PlaneSteering::SteerForReader(PlaneBody& ship) {
  constexpr float kGentle = 0.1f, kQuick = 0.5f, kSlow = 0.3f, kSteepest = 30;
  constexpr float kFarOff = 700;  // twice the distance from which they fire
  joystick = {kGentle, ship.LevellingStick()};
  const Hull* const enemy = HullManager::GetNearestEnemyAirHull(PlayerSquadron::GetPlayerShipHull());
  const Vec3 way =
      enemy ? ship.Place().DirectionFromWorld(enemy->Place().Position() - ship.Place().Position()) : Vec3(0);
  if (enemy && enemy->IsSmallShip() && glm::length(way) > kFarOff) {
    // A positive x turns left, hence the minus: an enemy 0.2 radians to the right gives -0.2, one
    // straight abeam is held at -0.5.
    joystick.x = std::clamp(-std::atan2(way.x, way.z), -kQuick, kQuick);
    const float above = std::atan2(way.y, std::hypot(way.x, way.z)) / engine::kDegrees;
    // `above` is measured from the nose, and positive pitch is downwards. With pitch 10 and the
    // enemy 20 degrees above, the wanted pitch is -10 and the stick (-10 - 10) / 25 = -0.8, a pull
    // upwards. Over terrain the levelling stick stays.
    if (!Location::HasTerrain()) joystick.y = (std::clamp(ship.pitch - above, -kSteepest, kSteepest) - ship.pitch) / 25;
    ship.sii->trottle = kSlow;
  }
  ship.sii->joystick = joystick;
}

// The pad has the stick from its first move until the screen is touched again.
Vec2 PlaneSteering::ReadStick() {
  constexpr float kDeadZone = 0.1f;
  Vec2 stick = WithinStick(-Vec2(ControllerInput::GetFlyVector()));
  // The dead zone only decides who has the stick and cuts nothing off: once the pad has it, a
  // value of 0.05 still steers.
  if (std::abs(stick.x) > kDeadZone || std::abs(stick.y) > kDeadZone) {
    inputFromController = true;
  } else if (inputFromController && kSteersByHand) {
    inputFromController = ControllerInput::HaveUIInputFromJoystick() && VirtualJoystick::axis.z == 0;
  }
  if (!inputFromController && kSteersByHand)
    stick = MUI_data::SteersByStick() ? -Vec2(VirtualJoystick::axis) : ReadTilt();
  if (MUI_data::Get(eCheck::invertAxisY)) stick.y = -stick.y;
  return stick;
}

Vec2 PlaneSteering::ReadTilt() {
  const float gain = 2 * MUI_data::GetFloat(eSlider::accelerometerSensitivity) + 2;
  const Vec3 tilt = engine::Tilt::Value();
  // The smoothed tilt is kept up even while the raw one steers, so it is ready when a calibration
  // changes the branch below.
  inputAcceleration = engine::Lerp(inputAcceleration, tilt, 5 * Time::Delta());
  // Uncalibrated, the phone's y steers the pitch around -0.7: with the slider at 0.5 the gain is
  // 3, and y = -0.5 gives 0.6. Calibrated, it is z around `accZero` instead.
  if (!changedAccZero) return WithinStick(gain * Vec2(-tilt.x, tilt.y + 0.7f));
  return WithinStick(-gain * Vec2(inputAcceleration.x, inputAcceleration.z - accZero));
}

// Both values are static, so a calibration also holds for later flights. Sideways nothing is
// stored: level stays at x = 0.
void PlaneSteering::CallibrateAccelerometer() {
  accZero = engine::Tilt::Value().z;
  changedAccZero = true;
}

bool PlaneSteering::CanShowControlsHelpers() const {
  return !kSteersByHand || inputFromController;
}

// Near the ground one can pull up and level out, but not dive.
void PlaneSteering::CheckGround(const PlaneBody& ship) {
  constexpr float kLowestDive = 80;  // above the sea
  // Levelling out may itself mean nose down, after a climb; then the limit of 0 holds the pitch
  // instead.
  if (ship.Place().Position().y <= kLowestDive && joystick.y > 0) joystick.y = std::min(ship.LevellingStick(), 0.0f);
}

// Over the 100 units beyond the arena's edge, the way back takes over the stick.
void PlaneSteering::CheckBack(const PlaneBody& ship) {
  const Vec3 at = ship.Place().Position();
  if (glm::dot(at, at) <= maxDistSqr) return;
  const float distance = glm::length(at);
  // Positive when outwards lies to the right, and a positive stick turns left, so the ship turns
  // inwards. Exactly 0 names no side, and 0.5 makes it turn all the same. At 3550 the blend is
  // half: a stick of 1 and `outwards` of -0.4 give 0.3.
  const float outwards = glm::dot(at / distance, ship.Place().Right());
  joystick =
      glm::mix(joystick, Vec2(outwards == 0 ? 0.5f : outwards, 0), engine::Clamp01((distance - maxDist) * 0.01f));
}

// --- The guns.

void PlaneSteering::SetBackCannonsMode(bool b) {
  PlaneBody* const ship = PlayerSquadron::GetPlaneBody();
  if (ship) Crosshair::Setup(ship, b ? eCrosshairType::back : eCrosshairType::forward);
  if (!b) PlaneCamera::LookForward();
  // The mode must be set before the three updates below, which read it to choose the buttons, heat
  // and ammunition to show.
  backCannonsMode = b;
  UpdateInterfaceByMode();
  if (b && !haveBackCannons) Crosshair::Hide();
  UpdateUI(ship, true);
  UpdateAmmoTexts();
}

void PlaneSteering::BackCannonsOff() {
  if (backCannonsMode) SetBackCannonsMode(false);
}

bool PlaneSteering::IsCannonControlledByPlayer(const Cannon* c) {
  const PlaneBody* const ship = PlayerSquadron::GetPlaneBody();
  return c && ship && c->backCannon == IsInBackCannonsMode() && ship->weapons->Contains(c);
}

bool PlaneSteering::IsAICannonControlledByPlayer(const Cannon* c) {
  return IsInBackCannonsMode() && IsCannonControlledByPlayer(c);
}

bool PlaneSteering::HaveGunsInCurrMode() const {
  const PlaneBody* const ship = PlayerSquadron::GetPlaneBody();
  return ship && ship->weapons->GetFirstCannon(eFireButtonType::kinetic, backCannonsMode);
}

// Requests are handled in a pause too; the null keeps them from becoming shots.
PlaneBody* PlaneSteering::ShipThatCanFire() const {
  return Time::Scale() > 0 ? PlayerSquadron::GetPlaneBody() : nullptr;
}

// The flag differs by weapon, but aim and direction are shared fields: shots asked for in one
// frame all go to the same point.
void PlaneSteering::RequestFire(PlaneBody& ship, bool ShipInputInterface::*request) const {
  ShipInputInterface& input = *ship.sii;
  input.*request = true;
  input.firePos = AimComputer::GetAimPos();
  input.fireBack = backCannonsMode;
}

void PlaneSteering::ShootPlasma() {
  PlaneBody* const ship = ShipThatCanFire();
  if (!ship || (backCannonsMode && !Crosshair::t)) return;
  if (!ship->weapons->CanShoot(eFireButtonType::plasma, backCannonsMode)) return;
  PlaneCamera::Shake(3);
  RequestFire(*ship, &ShipInputInterface::firePlasma);
}

void PlaneSteering::ShootPlasmaNow() {
  if (instance) instance->ShootPlasma();
}

void PlaneSteering::LaunchRocket() {
  PlaneBody* const ship = ShipThatCanFire();
  if (!ship || !ship->weapons->CanShoot(eFireButtonType::rocket, false)) return;
  RequestFire(*ship, &ShipInputInterface::fireRocket);
  ship->sii->fireTarget = AimComputer::GetAimTarget();
  updateRocketAmmoCount = 2;  // the shot is made in the next frame
}

void PlaneSteering::ShootGun() {
  PlaneBody* const ship = ShipThatCanFire();
  if (!ship || !ship->weapons->CanShoot(eFireButtonType::kinetic, false)) return;
  RequestFire(*ship, &ShipInputInterface::fireGun);
  updateGunAmmoCount = 2;
}

void PlaneSteering::ShootIon() {
  PlaneBody* const ship = ShipThatCanFire();
  if (ship && ship->weapons->CanShoot(eFireButtonType::ion, false)) RequestFire(*ship, &ShipInputInterface::fireIon);
}

}  // namespace game
